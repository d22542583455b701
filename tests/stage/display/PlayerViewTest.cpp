/*
 * Checks the root view from outside: what lies in front, when a new order takes effect, what a
 * touch hits and how weights are computed. Displays enter levels by weight, a thousand weights to
 * a level. A frame reads the weights of the nodes again, moves entries between levels and sorts
 * each level by one pass; the tests then compare the order of entries or the pixels. Special
 * displays share the levels with the nodes but take no touches.
 */
#include "ViewTest.h"

#include "stage/display/WeightinessClass.h"

using namespace game;

namespace {

constexpr std::uint32_t red = 0xFFFF0000, green = 0xFF00FF00, blue = 0xFF0000FF, black = 0xFF000000;

class RootView : public ViewTest {
protected:
    /** From the back to the front. */
    std::string order(int level) const
    {
        // The level must exist already, since at throws for one that doesn't.
        std::string names;
        for (const auto& entry : view->getDisplayList().at(level)->displayList())
            names += entry->tag();
        return names;
    }
};

TEST_F(RootView, isReadyOnceTheGpuShowsIt)
{
    EXPECT_FALSE(view->getViewPrepared());
    passFrame();
    EXPECT_TRUE(view->getViewPrepared());
}

TEST_F(RootView, drawsTheHeavierInFront)
{
    // The first two share level 15 and are sorted within it, while 999 falls into level 0. With
    // 16010 the second moves to level 16, in front of all that level 15 holds.
    add("first", red, 15640);
    const auto second = add("second", green, 15200);
    add("third", blue, 999);
    passFrame();
    EXPECT_TRUE(shows(5, 5, red));
    second->setWeightiness(16010);
    EXPECT_TRUE(shows(5, 5, red)) << "weights are read once a frame";
    passFrame();
    EXPECT_TRUE(shows(5, 5, green));
    // Level 0 reaches below zero: -1 is still in it and sorts behind 999, while -1000 is outside.
    second->setWeightiness(-1);
    passFrame();
    EXPECT_EQ(order(0), "secondthird") << "weights just under 0 belong to the lowest level";
    second->setWeightiness(-1000);
    passFrame();
    EXPECT_EQ(order(0), "third") << "below it, nothing shows";
}

TEST_F(RootView, settlesByOnePassInEachFrame)
{
    // A pass swaps neighbours from the back to the front. It turns 3 2 1 into 2 3 1 and then 2 1
    // 3, so the heaviest arrives at once, but the lightest moves one place per frame and needs the
    // second.
    for (const int weight : { 3, 2, 1 })
        add(std::to_string(weight), red, weight);
    passFrame();
    EXPECT_EQ(order(0), "213");
    passFrame();
    EXPECT_EQ(order(0), "123");

    const auto& level = *view->getDisplayList().at(0);
    const auto lowest = level.displayList()[0]->display();
    // The display is taken out without the view being told. The next frame must put it back at its
    // own place, not merely at the front.
    lowest->removeFromParent();
    passFrame();
    EXPECT_EQ(level.getDisplay()->placeOf(*lowest), 0) << "what was taken away comes back";
}

TEST_F(RootView, keepsTheOrderOfEqualWeights)
{
    for (const auto* name : { "c", "a", "b" })
        add(name, red, 5);
    // Several frames, because a sort that swapped equal weights would change the order from one
    // frame to the next.
    for (int frame = 0; frame < 3; ++frame)
        passFrame();
    EXPECT_EQ(order(0), "cab");
}

TEST_F(RootView, showsSpecialDisplaysAtTheirWeight)
{
    const auto quad
        = [](std::uint32_t color) { return make<gpu::Image>(make<gpu::Texture>(Picture(10, 10, true, color))); };
    const auto node = add("node", red, 15000);
    const auto map = quad(green), other = quad(blue);
    // 100000000 / 1000 = 100000, the highest level in this test.
    view->addSpecialDisplay("map", map, map, 100000000);
    passFrame();
    EXPECT_TRUE(shows(5, 5, green));
    EXPECT_EQ(view->getDisplayList().rbegin()->first, 100000);
    EXPECT_EQ(view->hitTest({ 5, 5 }), node.get()) << "touches pass through it";

    // Weight 0 puts the replacement behind the node at 15000. The old display leaves at once, the
    // new one is looked for after a frame.
    view->addSpecialDisplay("map", other, other, 0);
    EXPECT_FALSE(map->parent()) << "the new one takes its place";
    passFrame();
    EXPECT_TRUE(shows(5, 5, red));
    node->Release();
    EXPECT_TRUE(shows(5, 5, blue));
    view->removeSpecialDisplay("map");
    // Removing a name that is no longer there does nothing.
    view->removeSpecialDisplay("map");
    EXPECT_TRUE(shows(5, 5, black));
}

TEST_F(RootView, aReplacedNodeLeavesItsSuccessorAlone)
{
    const auto former = add("role", red, 0);
    add("role", green, 0);
    passFrame();
    EXPECT_TRUE(shows(5, 5, green));
    // Both nodes bear the same name, so a release that went by the name alone would take the
    // successor's display away. The second release must be harmless too.
    former->Release();
    former->Release();
    EXPECT_TRUE(shows(5, 5, green));
}

TEST_F(RootView, findsTheNodeInFront)
{
    const auto back = add("back", red, 0, {}, 20);
    const auto front = add("front", green, 5000);
    front->setCoord({ 4, 6, 2 }); // drawn at (4, 4)
    const auto group = addGroup("group");
    group->setCoord({ 20, 0 });
    group->setScale(2, 2);
    const auto part = add("part", blue, 0, group, 5);
    part->setCoord({ 1, 1 }); // drawn from (22, 2) to (32, 12)
    passFrame();
    // Points on the screen are now 2 less in x than in the view: front covers 2 to 12 and part 20
    // to 30. The hit test has to add this back, so (3, 5) lies at (1, 1) within front.
    view->setCoord({ -2, 0 }); // the camera has moved

    // The point (2, 5) has x 0 within front and goes to the node behind, so the edge itself is
    // outside. For part, (29, 11) becomes (31 - 20) / 2 - 1 = 4.5 in x and 11 / 2 - 1 = 4.5 in y,
    // just inside its size of 5.
    const struct {
        Point at;
        const BDisplayObjectContainer* hit;
    } cases[] = {
        { { 3, 5 }, front.get() },
        { { 2, 5 }, back.get() }, // just on its edge
        { { 1, 15 }, back.get() },
        { { 21, 3 }, part.get() },
        { { 29, 11 }, part.get() },
        { { 29, 13 }, view.get() },
    };
    for (const auto& [at, hit] : cases)
        EXPECT_EQ(view->hitTest(at)->name, hit->name) << at.x << ", " << at.y;
    EXPECT_TRUE(shows(29, 11, blue)) << "what is hit is what shows";
    EXPECT_TRUE(shows(30, 11, black));

    group->mouseEnabled = false;
    EXPECT_EQ(view->hitTest({ 21, 3 }), part.get()) << "a part is asked by itself";
    // With no node left to take the touch, the answer is the view itself, not null.
    part->mouseEnabled = false;
    EXPECT_EQ(view->hitTest({ 21, 3 }), view.get());
}

TEST_F(RootView, startsAnewAfterItsRelease)
{
    add("node", red, 0);
    passFrame();
    view->Release();
    EXPECT_TRUE(shows(5, 5, black));
    EXPECT_FALSE(BSingleton::getInstance().viewPointer);
    // The same object is set up a second time and must accept a node under a name it held before.
    view->PlayerViewOverWriteParam();
    add("node", green, 0);
    passFrame();
    EXPECT_TRUE(shows(5, 5, green));
}

TEST(Weightiness, isTheBandAndTheDepthOnTheGround)
{
    using namespace WeightinessClass;
    // A weight is the band of its type plus y without the fraction: 15000 + 250 = 15250, and one
    // more or less for the LITTLE types. The 7 and the 9 show that x and z don't count.
    // MORE_THAN_ALLL stays at 1000000 whatever the depth, and type 8 gives 0.
    const struct {
        int type;
        int weight;
    } cases[] = {
        { GET_WEIGHTINESS_TYPE_EQUAL_ROLE_BODY, 15250 },
        { GET_WEIGHTINESS_TYPE_MORE_THAN_ROLE_BODY_LITTLE, 15251 },
        { GET_WEIGHTINESS_TYPE_MORE_THAN_ROLE_SHADOW_LITTLE, 10251 },
        { GET_WEIGHTINESS_TYPE_EQUAL_SHADOWMASK, 40250 },
        { GET_WEIGHTINESS_TYPE_EQUAL_ABOVE_SCENE, 1250 },
        { GET_WEIGHTINESS_TYPE_LESS_THAN_ROLE_BODY_LITTLE, 15249 },
        { GET_WEIGHTINESS_TYPE_MORE_THAN_ALLL, 1000000 },
        { GET_WEIGHTINESS_TYPE_EQUAL_FOREGROUND, 30250 },
        { 8, 0 },
    };
    for (const auto& [type, weight] : cases)
        EXPECT_EQ(getObjectWeightiness(type, { 7, 250.7, 9 }), weight) << type;
    // Without coordinates the bare band comes back. BackScene has band 0 but still adds the depth,
    // while an unknown name drops the depth as well.
    EXPECT_EQ(getWeightiness("RoleName"), 15000);
    EXPECT_EQ(getWeightiness("BackScene", { 0, 250.7 }), 250);
    EXPECT_EQ(getWeightiness("unknown", { 0, 250.7 }), 0);
}

}
