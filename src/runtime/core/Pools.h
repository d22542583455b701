#pragma once

#include "ClassTable.h"

#include <unordered_map>
#include <vector>

namespace rt {

/** Keeps objects that are made often for their next use, each with those of its very class. */
class Pools {
public:
    explicit Pools(const ClassTable& classes)
        : classes(classes)
    {
    }

    /** The one that was given back last, just as it was, or a new one. */
    template <class Class> Ref<Class> take()
    {
        const auto kept = takeKept(typeid(Class));
        return kept ? Ref<Class>(static_cast<Class*>(kept.get())) : make<Class>();
    }
    /** Finds the class by its full name. Nothing when the object is of another class, or there is none. */
    template <class Class = Object> Ref<Class> take(const std::string& name)
    {
        const auto type = classes.type(name);
        const auto kept = type == typeid(void) ? Ref<Object>() : takeKept(type);
        return kept ? Ref<Class>(dynamic_cast<Class*>(kept.get())) : classes.get<Class>(name);
    }

    /** Whoever gives an object back uses it no more. A class that nobody takes from here isn't kept. */
    void giveBack(const Ref<Object>& object);

    void clear();

private:
    using Pool = std::vector<Ref<Object>>;

    Ref<Object> takeKept(std::type_index type);

    const ClassTable& classes;
    std::unordered_map<std::type_index, Pool> pools;
};

}
