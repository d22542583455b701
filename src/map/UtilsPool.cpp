/*
 * Keeps used objects in one queue for each registered class. returnObject() adds at the back and
 * takeWaiting() takes from the front. Both find the queue through poolOf(), which throws if the
 * class has no pool.
 */
#include "UtilsPool.h"

namespace game {

void UtilsPool::unRegisterPool(const std::string& name)
{
    // The pool leaves the map before its objects are disposed of, so a dispose() that looks for it
    // cannot change the queue during the loop.
    const auto pool = pools.extract(name);
    if (pool.empty())
        return;
    for (const auto& object : pool.mapped().waiting)
        dynamic_cast<IPool&>(*object).dispose();
}

Ref<Object> UtilsPool::takeWaiting(const std::string& name)
{
    auto& waiting = poolOf(name).waiting;
    if (waiting.empty())
        return {};
    const auto oldest = waiting.front();
    waiting.pop_front();
    return oldest;
}

void UtilsPool::returnObject(const Ref<Object>& object)
{
    if (!object)
        return;
    // The name comes from the object's dynamic type, so an object of a subclass needs a pool of
    // its own.
    auto& pool = poolOf(Utils::getClassName(object.get()));
    // An object that waited twice would be handed to two users.
    if (std::ranges::find(pool.waiting, object) != pool.waiting.end())
        return;
    auto& poolable = dynamic_cast<IPool&>(*object);
    if (std::ssize(pool.waiting) >= pool.capacity)
        return poolable.dispose();
    poolable.reset();
    pool.waiting.push_back(object);
}

UtilsPool::Pool& UtilsPool::poolOf(const std::string& name)
{
    const auto pool = pools.find(name);
    if (pool == pools.end())
        throw Error("当前类型没有使用对象池管理");
    return pool->second;
}

}
