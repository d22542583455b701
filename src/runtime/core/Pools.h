#pragma once

#include "ClassTable.h"

#include <unordered_map>
#include <vector>

namespace rt {

/** Pools of objects for reuse, one for each exact class. */
class Pools {
public:
    explicit Pools(const ClassTable& classes)
        : classes(classes)
    {
    }

    /** The object that was returned last, in the state it had then, or a new one. */
    template <class Class> Ref<Class> take()
    {
        const auto kept = takeKept(typeid(Class));
        return kept ? Ref<Class>(static_cast<Class*>(kept.get())) : make<Class>();
    }
    /** Finds the class by its full name. Null when it is unknown or not a `Class`. */
    template <class Class = Object> Ref<Class> take(const std::string& name)
    {
        const auto type = classes.type(name);
        const auto kept = type == typeid(void) ? Ref<Object>() : takeKept(type);
        return kept ? Ref<Class>(dynamic_cast<Class*>(kept.get())) : classes.get<Class>(name);
    }

    /** The caller must not use the object afterwards. It is dropped if `take` has never been called for its class. */
    void giveBack(const Ref<Object>& object);

    void clear();

private:
    using Pool = std::vector<Ref<Object>>;

    Ref<Object> takeKept(std::type_index type);

    const ClassTable& classes;
    std::unordered_map<std::type_index, Pool> pools;
};

}
