#pragma once

#include "IPool.h"
#include "Utils.h"
#include "runtime/core/App.h"

#include <deque>
#include <map>

namespace game {

/** Keeps a limited number of objects of each registered class for their next use. */
class UtilsPool final : public Object {
public:
    static UtilsPool& instance() { return single<UtilsPool>(); }

    /** Does nothing if the class has a pool already. */
    template <std::derived_from<IPool> Class> void registerPool(int capacity = 1)
    {
        pools.try_emplace(nameOf<Class>(), Pool { capacity, {} });
    }
    /** Removes the pool and disposes of its objects. */
    template <std::derived_from<IPool> Class> void unRegisterPool() { unRegisterPool(nameOf<Class>()); }
    template <std::derived_from<IPool> Class> bool hasPool() const { return pools.contains(nameOf<Class>()); }

    /** The oldest pooled object, or a new one. */
    template <std::derived_from<IPool> Class> Ref<Class> getObject()
    {
        const auto waiting = takeWaiting(nameOf<Class>());
        return waiting ? Ref<Class>(static_cast<Class*>(waiting.get())) : make<Class>();
    }
    /** If the pool is full, the object is disposed of. */
    void returnObject(const Ref<Object>& object);

private:
    struct Pool {
        int capacity;
        std::deque<Ref<Object>> waiting;
    };

    template <class Class> static std::string nameOf() { return Utils::getClassName(typeid(Class)); }

    void unRegisterPool(const std::string& name);
    Ref<Object> takeWaiting(const std::string& name);
    Pool& poolOf(const std::string& name);

    std::map<std::string, Pool> pools; // by the name of the class
};

}
