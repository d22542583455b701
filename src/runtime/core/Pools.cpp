/*
 * Keeps returned objects in a stack for each exact class, so the last one given back is the first
 * reused.
 */
#include "Pools.h"

#include <algorithm>

namespace rt {

Ref<Object> Pools::takeKept(std::type_index type)
{
    // Creates the pool on the first request, even if it stays empty; giveBack() drops objects
    // whose class has none.
    auto& pool = pools[type];
    if (pool.empty())
        return {};
    auto object = std::move(pool.back());
    pool.pop_back();
    return object;
}

void Pools::giveBack(const Ref<Object>& object)
{
    if (!object)
        return;
    const auto found = pools.find(typeid(*object));
    if (found == pools.end())
        return;
    auto& pool = found->second;
    // A second return of the same object is ignored, or two callers could get it.
    if (std::find(pool.begin(), pool.end(), object) == pool.end())
        pool.push_back(object);
}

void Pools::clear()
{
    while (!pools.empty())
        pools.extract(pools.begin()); // one by one, as each destructor may still return objects to a pool
}

}
