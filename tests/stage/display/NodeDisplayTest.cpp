/*
 * Checks how single nodes and groups of nodes end up as pixels: position, weight, alpha, anchor,
 * filter, removal and reuse from the pool. The display tests build nodes with the fixture's add
 * and addGroup, run passFrame so that the view sorts and draws them, then read pixels back with
 * shows. A new weight waits for the next passFrame, while visibility, rotation, skew and removal
 * are checked without one. The last test leaves pixels aside and logs calls through a subclass.
 */
#include "ViewTest.h"

using namespace game;

namespace {

constexpr std::uint32_t red = 0xFFFF0000, green = 0xFF00FF00, blue = 0xFF0000FF, black = 0xFF000000;

class NodeDisplay : public ViewTest { };

TEST_F(NodeDisplay, aGroupMovesItsPartsWhichKeepTheirOwnWeights)
{
    // The parts go into the view separately, at 10000 and 15000, so a node from outside the group
    // fits between them at 12000. The body starts at x 3 + 12 = 15 and the shadow ends before 13,
    // which leaves x 14 to the green node.
    const auto role = addGroup("role");
    const auto shadow = add("shadow", blue, 10000, role);
    add("between", green, 12000, {}, 30);
    const auto body = add("body", red, 15000, role);
    body->setCoord({ 12, 0 });
    role->setCoord({ 3, 8, 3 }); // drawn at (3, 5)
    passFrame();
    EXPECT_TRUE(shows(15, 5, red));
    EXPECT_TRUE(shows(14, 5, green));
    EXPECT_TRUE(shows(3, 5, green)) << "the shadow lies behind";

    shadow->setWeightiness(13000);
    // The group's alpha multiplies that of its parts: the shadow, now in front of the green, gives
    // half blue and half green, and the body counts as 1 x 0.5, not as 2 x 0.5.
    role->setAlpha(0.5);
    body->setAlpha(2); // clamped to opaque
    passFrame();
    EXPECT_TRUE(shows(3, 5, 0xFF007F80));
    EXPECT_TRUE(shows(15, 5, 0xFF807F00));
    role->setVisible(false);
    EXPECT_TRUE(shows(15, 5, green));
}

TEST_F(NodeDisplay, aKeyNodeHoldsTheDisplaysOfThoseInIt)
{
    const auto outer = add("outer", red, 0, {}, 20);
    const auto group = addGroup("group", outer);
    // In the view itself -5000 would lie below the lowest level. Inside a key node the display
    // becomes part of that node's own, so level 0 holds a single entry, that of outer.
    add("inner", green, -5000, group);
    outer->setCoord({ 5, 5 });
    passFrame();
    EXPECT_TRUE(shows(6, 6, green)) << "its own weight doesn't count";
    EXPECT_TRUE(shows(20, 20, red));
    EXPECT_EQ(view->getDisplayList().at(0)->displayList().size(), 1u);
}

TEST_F(NodeDisplay, aGroupKeepsNoDisplaysForPartsThatHaveLeft)
{
    const auto outer = add("outer", red, 0), group = addGroup("group", outer), inner = addGroup("inner", group);
    passFrame();
    const auto entry = view->getDisplayList().at(0)->displayList().front();
    // A reference to the live list, so the sizes read below follow each add and Release.
    const auto& shown = dynamic_cast<gpu::Sprite&>(*entry->display()).children();
    const auto before = shown.size();
    const auto stays = add("stays", green, 0, inner);
    add("goes", blue, 0, inner)->Release();
    EXPECT_EQ(shown.size(), before + 1);
    EXPECT_TRUE(shows(5, 5, green));
    // Releasing the group in the middle must also take out the display of the part it still holds,
    // although the test keeps a reference to that part.
    inner->Release();
    EXPECT_EQ(shown.size(), before);
    EXPECT_TRUE(shows(5, 5, red));
}

TEST_F(NodeDisplay, placesThePictureByItsAnchor)
{
    const auto node = add("node", red, 0);
    node->setCoord({ 20, 15 });
    // Height is subtracted from y, so the anchor is (5, 0 + 5) and the picture covers x 15 to 25
    // and y 10 to 20, without the far edges.
    node->setBaseCoord({ 5, 0, -5 }); // the middle, five pixels below the top
    passFrame();
    EXPECT_TRUE(shows(15, 10, red));
    EXPECT_TRUE(shows(24, 19, red));
    EXPECT_TRUE(shows(25, 20, black));

    // Half the diagonal is about 7.1, so the turned square reaches up to about y 8, while its old
    // corner falls empty.
    node->setRotation(45.7);
    EXPECT_TRUE(shows(20, 9, red)) << "it turns about the anchor";
    EXPECT_TRUE(shows(15, 10, black));
    node->setRotation(0);
    // Each row shifts by its distance from the anchor: row 12, about 2.5 above it, moves right and
    // covers 17.5 to 27.5.
    node->setSkew(45);
    EXPECT_TRUE(shows(26, 12, red));
    EXPECT_TRUE(shows(16, 12, black));
    node->setImageData(nullptr);
    EXPECT_TRUE(shows(20, 15, black));
}

TEST_F(NodeDisplay, showsItsFilterInAllDisplays)
{
    const auto group = addGroup("group");
    add("one", 0xFFC08040, 0, group);
    group->setFilter(GameFilters::ADJUST_COLOR, GameFilters::createAdjustColor(0, 0, 0, -100));
    add("two", 0xFFC08040, 0, group)->setCoord({ 10, 0 });
    passFrame();
    constexpr std::uint32_t grey = 0xFF898989;
    EXPECT_TRUE(shows(5, 5, grey));
    EXPECT_TRUE(shows(15, 5, grey)) << "also in one that came later";

    group->setFilter(GameFilters::CMF_ROLE_SHADOW);
    add("ground", 0xFFFFFFFF, -1, {}, 30);
    // The ground enters level 0 last but with the lowest weight. The first frame's pass moves it
    // behind "two", the second behind "one", whose pixel is read.
    passFrame();
    passFrame();
    EXPECT_TRUE(shows(5, 5, 0xFF4D4D4D));

    // The shadow filter is put on again in each round, so that each name has something to take
    // off. ADJUST_COLOR does so too when it comes without colour values.
    for (const auto* name : { "", "cmf_object_red", GameFilters::ADJUST_COLOR }) {
        group->setFilter(GameFilters::CMF_ROLE_SHADOW);
        group->setFilter(name);
        EXPECT_TRUE(shows(5, 5, 0xFFC08040)) << name;
    }
}

TEST_F(NodeDisplay, aNodeFromThePoolStartsClean)
{
    const auto used = add("used", red, 0);
    used->setRotation(30);
    used->setAlpha(0.2);
    used->setSkew(10, 20);
    used->setBlendMode("add");
    used->setFilter(GameFilters::CMF_ROLE_SHADOW);
    passFrame();
    used->Release();
    // The test still holds the released node, so equal pointers mean that the pool handed out the
    // same object.
    EXPECT_EQ(add("next", green, 0), used);
    passFrame();
    EXPECT_TRUE(shows(0, 0, green));
    EXPECT_TRUE(shows(9, 9, green));
}

class Part : public BDisplayObjectContainer {
public:
    // Shared by all parts, so it keeps the order of calls across them. The checks empty it as they
    // read it.
    static inline std::string told;

    void Release() override
    {
        told += name;
        BDisplayObjectContainer::Release();
    }
    void RunPlayFun() override { told += name; }
};

TEST_F(NodeDisplay, stepsAndReleasesTheWholeGroup)
{
    const auto group = addGroup("group");
    std::vector<Ref<Part>> parts;
    for (const auto* name : { "A", "B", "C", "D" })
        parts.push_back(addGroup<Part>(name, group));
    group->RunPlayFun();
    EXPECT_EQ(std::exchange(Part::told, {}), "ABCD");
    group->removeChildFromGroup(parts[0]);
    EXPECT_FALSE(parts[0]->thisPointer());
    // A part that has already left must not be released a second time, so "A" is told once.
    group->removeChildFromGroup(parts[0]);
    EXPECT_EQ(std::exchange(Part::told, {}), "A");
    group->RunPlayFun();
    EXPECT_EQ(std::exchange(Part::told, {}), "DBC") << "the last one took the free place";
    parts[1]->Release();
    EXPECT_EQ(std::exchange(Part::told, {}), "B") << "one can also leave by itself";
    // D and C are left, in this order, and the group releases them from the end.
    group->Release();
    EXPECT_EQ(std::exchange(Part::told, {}), "CD");
}

}
