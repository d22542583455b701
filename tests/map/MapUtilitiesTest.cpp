/*
 * Checks two helpers of the map: HashMap, which keeps its keys in order of insertion, and
 * UtilsPool, which stores returned objects up to a limit.
 */
#include "GameTest.h"

#include "map/HashMap.h"
#include "map/UtilsPool.h"

namespace game {

namespace {

TEST(MapHashMap, remembersTheOrderOfItsKeys)
{
    HashMap<Value> map;
    // The length before each put is added to the value: the second 2 stores 20 + 3 and keeps its
    // old place between 5 and 9.
    for (const int key : { 5, 2, 9, 2 })
        map.put(key, key * 10 + map.length());
    EXPECT_EQ(map.toString(), "HashMap Content:\n5 -> 50\n2 -> 23\n9 -> 92\n");
    map.removeAt(7);
    map.removeAt(5);
    EXPECT_EQ(map.length(), 2);
    EXPECT_TRUE(map.get(5).isAbsent());
    EXPECT_THROW(map.put({}, 1), Error);

    // get() finds the key "0" by the number 0, but containsKey() tells the two apart.
    map.put("0", "first");
    EXPECT_EQ(map.get(0), Value("first"));
    EXPECT_TRUE(map.containsKey("0"));
    EXPECT_FALSE(map.containsKey(0));
}

class Pooled final : public Object, public IPool {
public:
    void reset() override { ++resets; }
    void dispose() override { ++disposals; }
    int resets = 0;
    int disposals = 0;
};

TEST(MapPool, keepsAsManyAsItMay)
{
    const App app(1);
    auto& pools = UtilsPool::instance();
    const auto first = make<Pooled>(), second = make<Pooled>(), third = make<Pooled>();
    EXPECT_THROW(pools.returnObject(first), Error);
    pools.registerPool<Pooled>(2);
    // The pool takes two objects: returning first again changes nothing, and third finds it full
    // and is disposed of.
    for (const auto& object : { first, second, first, third })
        pools.returnObject(object);
    EXPECT_EQ(first->resets, 1);
    EXPECT_EQ(third->disposals, 1);
    EXPECT_EQ(pools.getObject<Pooled>(), first);

    // Only second is still in the pool and is disposed of; first has been handed out and is left
    // alone.
    pools.unRegisterPool<Pooled>();
    EXPECT_EQ(first->disposals, 0);
    EXPECT_EQ(second->disposals, 1);
    EXPECT_THROW(pools.getObject<Pooled>(), Error);
}

}

}
