/*
 * Checks that a pool hands objects out again, the last one returned first, and creates a new one
 * when it is empty.
 */
#include "runtime/core/App.h"

#include <gtest/gtest.h>

using namespace rt;

namespace {

class Arrow : public Object { };
class FireArrow final : public Arrow { };

TEST(Pools, keepObjectsForTheirNextUse)
{
    App app(1);
    app.classes.add<FireArrow>("battle.FireArrow");
    const auto one = app.pools.take<Arrow>(), two = app.pools.take<Arrow>();
    // The second return of two must not count, or two would be handed out twice in a row below.
    // Returning null does nothing.
    for (const auto& arrow : { one, two, two })
        app.pools.giveBack(arrow);
    app.pools.giveBack(nullptr);
    EXPECT_EQ(app.pools.take<Arrow>(), two);
    EXPECT_EQ(app.pools.take<Arrow>(), one);
    EXPECT_NE(app.pools.take<Arrow>(), one);

    const auto burning = app.pools.take("battle.FireArrow");
    app.pools.giveBack(burning);
    EXPECT_NE(Ref<Object>(app.pools.take<Arrow>()), burning); // each class has its own pool
    EXPECT_EQ(app.pools.take("battle.FireArrow"), burning);
    testing::internal::CaptureStderr();
    // An unknown class name gives null and a message.
    EXPECT_FALSE(app.pools.take("battle.Spear"));
    EXPECT_NE(testing::internal::GetCapturedStderr(), "");
}

}
