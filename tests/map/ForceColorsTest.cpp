/*
 * Checks the colors and hues that ForcesMap gives to cities by type and lord, the small map it
 * paints from them, and the fill of a CTimeLine bar. The color tests work on the shared ForcesMap
 * instance: the fixture hands over the color table, AssignedColorValue assigns the cities, and
 * then colors are read or lands drawn. The bar test compares pixels of freshly painted pictures
 * with each other instead of with fixed colors.
 */
#include "module/shell/ShellTest.h"

#include "module/map/DrawForcesColor.h"
#include "module/map/ForcesMap.h"
#include "module/map/ui/CTimeLine.h"

namespace game {

namespace {

class ForceColors : public ShellTest {
protected:
    ForceColors()
    {
        // The table is used from both ends: an own city takes the first entry, lords take the next
        // ones, and types 3 and 2 take the last two.
        giveTables(readJson(R"({ "someOther": { "colorArr": ["00ff00", "0000ff", "ffff00", "808080", "ffffff"] } })"));
    }

    ForcesMap& forces = ForcesMap::getInstance();
};

TEST_F(ForceColors, tellWhoseACityIs)
{
    EXPECT_FALSE(forces.isAssignedColor());
    forces.AssignedColorValue(readJson(R"({
        "city1": { "cid": 1, "ctype": 0 }, "city2": { "cid": 2, "ctype": "1", "masterID": "-1" },
        "city3": { "cid": 3, "ctype": 1, "masterID": 2 }, "city4": { "cid": 4, "ctype": 1, "masterID": "2" },
        "city5": { "cid": 5, "ctype": 1, "masterID": "0" }, "city6": { "cid": 6, "ctype": 2 },
        "city7": { "cid": 7, "ctype": 3 }, "city8": { "cid": 8, "ctype": 9 } })"));
    const struct {
        const char* cid;
        std::uint32_t color;
        int hue;
    } cases[] { { "1", 0x00FF00, 15 }, { "2", 0x666666, -1 }, { "6", 0xFFFFFF, 304 }, { "7", 0x808080, 242 },
        { "8", 0, -1 }, { "9", 0, -1 } };
    for (const auto& [cid, color, hue] : cases) {
        EXPECT_EQ(forces.getForceColor(cid), color) << cid;
        EXPECT_EQ(forces.getForceColorH(cid), hue) << cid;
    }
    // Two lords whose ids equal city type codes.
    EXPECT_EQ(forces.getForceColor("3"), forces.getForceColor("4"));
    // The sums hold whichever of the two lords got blue and whichever got yellow.
    EXPECT_EQ(forces.getForceColor("3") + forces.getForceColor("5"), 0x0000FF + 0xFFFF00);
    EXPECT_EQ(forces.getForceColorH("3") + forces.getForceColorH("5"), 180 + 117);

    // A new assignment replaces the old one: the lord of city2 gets the first lord color again,
    // and city1 is no longer known.
    forces.AssignedColorValue(readJson(R"({ "city2": { "cid": 2, "ctype": 1, "masterID": "5" } })"), "-1");
    EXPECT_EQ(forces.getForceColor("2"), 0x0000FF);
    EXPECT_EQ(forces.getForceColor("1"), 0);
}

TEST_F(ForceColors, fillTheLandsAroundTheCities)
{
    forces.AssignedColorValue(
        readJson(R"({ "city0": { "cid": 0, "id": 0, "ctype": 0 }, "city1": { "cid": 1, "id": 1, "ctype": 0 } })"));
    const auto picture = make<Picture>(300, 200);
    const auto map = forces.DrawForcesMap_smap(picture, { "city0" }, { "city1" });
    ASSERT_TRUE(map);
    EXPECT_LT(map->scale, 1);
    // The key of an area is also the color of its pixels in the click picture: "2" appears as
    // 0xFF000002.
    const auto& area = map->mapclickbmdArr.at("2");
    EXPECT_EQ(area.cityid, "city1");
    EXPECT_EQ(area.bmd->pixel(int(area.w / 2), int(area.h / 2)), 0xFF000002);
    // Areas lie in unscaled map coordinates, so the origin is subtracted and an offset of 15 added
    // before scaling.
    const int x = int((15 + area.x - map->x + area.w / 2) * map->scale);
    const int y = int((15 + area.y - map->y + area.h / 2) * map->scale);
    EXPECT_EQ(picture->pixel(x, y) & 0xFFFFFF, 0x00FF00);
    EXPECT_GT(picture->pixel(x, y) >> 24, 40);
    EXPECT_FALSE(forces.DrawForcesMap_smap(nullptr, { "city0" }));
    EXPECT_FALSE(forces.DrawForcesMap_smap(picture, { "city5" }));
}

class TimeLine : public GameTest { };

TEST_F(TimeLine, paintsOnlyWhatHasChanged)
{
    const auto bar = make<CTimeLine>(55, 12);
    const auto shows = [&](int x) {
        Picture picture(55, 12);
        picture.draw(*bar);
        return picture.pixel(x, 6);
    };
    const auto empty = shows(10);
    // Half of 55 is 27.5, which fills x = 10 but not x = 40; a quarter ends at 13.75, between 10
    // and 20.
    bar->setPct(0.5);
    const auto filled = shows(10);
    EXPECT_NE(filled, empty);
    EXPECT_EQ(shows(40), empty);
    bar->setPct(0.25);
    EXPECT_EQ(shows(10), filled);
    EXPECT_EQ(shows(20), empty);
    bar->SetBarColor();
    EXPECT_EQ(shows(10), filled);
    const auto whole = make<CTimeLine>(55, 12);
    whole->setPct(1);
    // Filling in two steps must leave no seam at 27, where the first step ended.
    bar->setPct(0.5);
    bar->setPct(1);
    Picture inSteps(55, 12), atOnce(55, 12);
    inSteps.draw(*bar);
    atOnce.draw(*whole);
    for (const int x : { 27, 53, 54 })
        EXPECT_EQ(inSteps.pixel(x, 6), atOnce.pixel(x, 6)) << x;
    // A new hue empties the bar, and the next setPct fills it in the new color.
    bar->SetBarColor(120);
    EXPECT_EQ(shows(10), empty);
    bar->setPct(1);
    EXPECT_NE(shows(10), filled);
    EXPECT_NE(shows(10), empty);
}

}

}
