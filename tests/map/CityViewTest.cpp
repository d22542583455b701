/*
 * Checks which signs a city on the map shows, where they stand, how its timer runs and where it
 * can be touched. The tests turn JSON changes into a `CityVo` with `city`, give it to a `CityView`
 * with `setVo` or `show`, and read the result from the view's children. The helpers find these
 * children by index, so they depend on the order in which the view adds them. `store.self` is
 * shared state that changes which signs appear, and it has to be set before the view is made.
 */
#include "MapFiles.h"

#include "map/CitySigns.h"
#include "map/CityView.h"
#include "map/CityViewManager.h"
#include "map/ScrollImage.h"
#include "module/map/ForcesMap.h"
#include "runtime/gpu/Image.h"

namespace game {

namespace {

/** Cities in a world of three forces. Only the player's own has a timer. */
class CityViews : public MapFiles {
protected:
    CityViews()
    {
        // City 8 gets a picture of its own and no flag. The file is written first so that it is in
        // place when the files are loaded.
        files.write(CCityDB::Load_Extend_City, R"({ "CMap_city8": { "res": "palace", "noflag": 1 } })");
        load();
        CityViewManager::instance().initResource();
        map = make<MapContain>(*screen);
        store.self = true;
        // 7 is also the default id in `city`, so the default city shows the attack sign when
        // `store.self` is false.
        store.canAttackArr = { 7 };
    }

    /** A level 1 city of the player's, with these fields changed. */
    static Ref<CityVo> city(const std::string& changes = "{}", int id = 7)
    {
        const auto data = record({ { "id", id }, { "cid", id }, { "ctype", 0 }, { "level", 1 }, { "status", 0 },
            { "timeRe", 0 }, { "timeAll", 600 }, { "masterID", "-1" } });
        // The changes come after the defaults and win over them; a `null` replaces the default as
        // well.
        for (const auto& [name, value] : readJson(changes).fields())
            data.set(name, value);
        // This works on the raw record, so it has to come before `parse2` reads that record.
        ForcesMap::getInstance().AssignedColorValue(record({ { "city", data } }), "9");
        const auto model = make<CityVo>();
        model->parse2(data);
        model->name = "洛阳";
        return model;
    }

    Ref<CityView> show(const std::string& changes = "{}", int id = 7)
    {
        const auto view = make<CityView>(*map);
        view->setVo(city(changes, id));
        return view;
    }

    static std::string visibleParts(const CityView& view)
    {
        // The names stand in the order of the view's children, so index 7 is the bar that
        // `barWidth` reads. Each visible part adds its name and a space, which is why the expected
        // texts end with one.
        constexpr const char* names[]
            = { "tower", "stick", "flag", "title", "tax", "level", "back", "bar", "war", "spied", "attack" };
        std::string parts;
        for (std::size_t i = 0; i < std::size(names); ++i)
            if (view.childAt(i)->visible)
                parts += names[i] + std::string(" ");
        return parts;
    }
    static double barWidth(const CityView& view)
    {
        return dynamic_cast<ScrollImage&>(*view.childAt(7)).clipMaskRight();
    }

    Ref<MapContain> map;
};

TEST_F(CityViews, tellHowACityStands)
{
    // A running timer replaces the tax sign with the bar and its background, and a war adds its
    // sign to them. The spy flag changes nothing on the player's own city. On another force's city
    // it brings up the spied sign, while the timer there stays hidden.
    const struct {
        bool self;
        const char* changes;
        const char* parts;
    } cases[] {
        { true, "{}", "tower stick flag title tax " },
        { true, R"({ "status": "1" })", "tower stick flag title level " },
        { true, R"({ "timeRe": 120 })", "tower stick flag title back bar " },
        { true, R"({ "isWar": 1, "timeRe": 120 })", "tower stick flag title back bar war " },
        { true, R"({ "spy": true })", "tower stick flag title tax " },
        { true, R"({ "ctype": 1, "masterID": "3", "spy": true, "timeRe": 9 })", "tower stick flag spied " },
        { true, R"({ "ctype": 1 })", "tower " }, // without a ruler
        { true, R"({ "ctype": 2 })", "" },
        { true, R"({ "cid": null })", "" },
        { false, "{}", "tower stick flag attack " },
        { false, R"({ "spy": 1 })", "tower stick flag spied " },
        { false, R"({ "ctype": 1, "masterID": "3" })", "tower stick flag " },
    };
    for (const auto& [self, changes, parts] : cases) {
        store.self = self;
        EXPECT_EQ(visibleParts(*show(changes)), parts) << changes;
    }
    // The last cases leave `self` false. A city without a ruler keeps its tower, but in grey.
    store.self = true;
    EXPECT_EQ(show(R"({ "ctype": 1 })")->cityTowerImage()->color, 0x666666);
}

TEST_F(CityViews, standOnTheirFoot)
{
    const auto view = show();
    const auto &tower = *view->childAt(0), &stick = *view->childAt(1), &flag = *view->childAt(2);
    EXPECT_EQ(Point(tower.x, tower.y), (Point { -30, -40 }));
    EXPECT_EQ(flag.width(), 36); // larger on the player's own cities
    // This comes to -40 - 8 - 6 = -54, and the stick starts at the same height.
    EXPECT_EQ(Point(flag.x, flag.y), (Point { 15, -40 - 8 - 0.5 * 24 * 0.5 }));
    EXPECT_EQ(Point(stick.x, stick.y), (Point { 14, flag.y }));

    const auto palace = show("{}", 8);
    EXPECT_EQ(palace->cityTowerImage()->width(), 70);
    EXPECT_EQ(visibleParts(*palace), "tower title tax ");
    // A level without a picture of its own still gives a tower, 60 wide, but neither flag nor
    // stick.
    const auto unknown = show(R"({ "level": 77 })");
    EXPECT_EQ(unknown->cityTowerImage()->width(), 60);
    EXPECT_EQ(visibleParts(*unknown), "tower title tax ");
}

TEST_F(CityViews, fillTheirBarWhileTimePasses)
{
    // The widths fit 60 * (timeAll - timeRe) / timeAll: 3 of 6 left gives 30, 2 left gives 40 and
    // 1 left gives 50.
    const auto view = show(R"({ "timeRe": 3, "timeAll": 6 })");
    EXPECT_EQ(barWidth(*view), 30);
    const auto frame = [&] { app.step(1000. / 15); };
    frame();
    EXPECT_EQ(barWidth(*view), 40);
    // The first frame has already counted one second down. Sixteen frames of 1000 / 15 ms make
    // about 1067 ms, just enough for one more.
    for (int i = 0; i < 16; ++i)
        frame();
    EXPECT_EQ(barWidth(*view), 50);
    for (int i = 0; i < 16; ++i)
        frame();
    // The bar goes when the time has run out, but the tax sign does not come back by itself,
    // although a city that arrives with `timeRe` 0 shows it.
    EXPECT_EQ(visibleParts(*view), "tower stick flag title ");

    // The next period begins on the same bar.
    view->setVo(city(R"({ "timeRe": 300 })"));
    EXPECT_EQ(barWidth(*view), 30);
    EXPECT_EQ(visibleParts(*view), "tower stick flag title back bar ");
    // A record without a city id comes in between, and the bar must still appear for the next one.
    view->setVo(city(R"({ "cid": "" })"));
    view->setVo(city(R"({ "timeRe": 300 })"));
    EXPECT_EQ(visibleParts(*view), "tower stick flag title back bar ");
}

TEST_F(CityViews, takeATimeBelowZeroForOneThatHasRunOut)
{
    // This is the smallest 32-bit integer, so counting it down by one more second would overflow.
    const auto view = show(R"({ "timeRe": -2147483648 })");
    app.step(1100);
    EXPECT_EQ(visibleParts(*view), "tower stick flag title ");
}

TEST_F(CityViews, showTheirNamesOnAPlate)
{
    const auto view = show();
    // The reference is used again after `setVo`, so the test relies on the view keeping this plate
    // and widening it for a longer name.
    const auto& plate = *view->titleSp->childAt(0);
    EXPECT_EQ(view->titleSp->alpha, 0.5);
    EXPECT_EQ(plate.width(), 95);
    EXPECT_EQ(plate.y, -40 - 34 - 34);
    view->setState(2);
    EXPECT_EQ(view->titleSp->alpha, 1);
    view->setState(0);
    EXPECT_FALSE(view->titleSp->visible);

    // A special place keeps its title when its data is refreshed, until it is hidden.
    const auto special = show(R"({ "ctype": 2 })");
    special->setState(2);
    special->setVo(city(R"({ "ctype": 2 })"));
    EXPECT_TRUE(special->titleSp->visible);
    special->setState(0);
    EXPECT_FALSE(special->titleSp->visible);

    const auto longer = city();
    longer->name = "一座名字很长的城";
    longer->x = 300;
    longer->y = 200;
    view->setVo(longer);
    EXPECT_GT(plate.width(), 200);
    map->x = -100;
    // The map's offset counts: the middle is at 300 - 100 = 200, and the top at 200 - 108 = 92,
    // with 108 from the plate's own y of -40 - 34 - 34.
    const auto area = view->getRctLocalToGlobal();
    EXPECT_EQ(area, (Rectangle { 200 - plate.width() / 2, 200 - 108, plate.width(), 34 }));
}

TEST_F(CityViews, takeTouchesAroundTheMiddleOfTheirTower)
{
    // The small tower's limits fit a circle of radius 25 around (0, -20), as the two points lie 24
    // and 26 away. The large one's fit radius 40 around (0, -40): (39, -40) is 39 away, and (30,
    // -70) about 42.4.
    const auto small = show(), large = show(R"({ "ctype": 1, "level": 9 })");
    const auto hits = [](CityView& view, Point own) { return view.touched(own) == &view; };
    EXPECT_TRUE(hits(*small, { 0, -44 }));
    EXPECT_FALSE(hits(*small, { 0, -46 }));
    EXPECT_TRUE(hits(*large, { 39, -40 }));
    EXPECT_FALSE(hits(*large, { 30, -70 })); // in the corner of the circle's box
    // With its children disabled on the map, a city takes no touch even in its middle.
    map->bolChildEnabled = false;
    EXPECT_FALSE(hits(*small, { 0, -20 }));
}

TEST_F(CityViews, areDrawnAnewOnlyWhenTheyHaveChanged)
{
    const auto changed = show(), same = show();
    constexpr std::uint32_t trace = 0x123456; // a marker pixel that a redraw of the tower erases
    changed->cityTowerImage()->color = same->cityTowerImage()->color = trace;
    changed->setVo(city(R"({ "isWar": 1 })"));
    // `city` makes a new object with equal contents, so the view has to compare the contents and
    // not the object to skip the redraw.
    same->setVo(city());
    EXPECT_EQ(changed->cityTowerImage()->color, 0xFFFFFF);
    EXPECT_EQ(same->cityTowerImage()->color, trace);
}

TEST_F(CityViews, comeFromAConfigurationThatIsReadOnce)
{
    auto& cities = CityViewManager::instance();
    // `version` is not a city and adds no entry. The second call is ignored, so the length stays 1
    // and city 13 is not taken in.
    cities.parseMapVo(readJson(R"({ "city12": { "name": "许昌", "traffic": "3@4", "intro": "都城" }, "version": 3 })"));
    cities.parseMapVo(readJson(R"({ "city13": { "name": "邺城" } })"));
    ASSERT_EQ(cities.cityVoHashMap.length(), 1);
    const auto city = cities.cityVoHashMap.get(12);
    EXPECT_EQ(city->toString(), "cityId = 12,x = 0,y = 0,name = 许昌");
    // `this->` is needed because the local `city` hides the method.
    const auto newer = this->city();
    newer->copyParse1(*city);
    EXPECT_EQ(newer->traffic, "3@4");
    EXPECT_EQ(CityVo::getID("city3x45"), "45");
    EXPECT_EQ(CityVo::getID("city"), "");
    EXPECT_THROW(cities.getResource("city/nothing"), Error);
    EXPECT_EQ(cities.getResourceAtlas("3/").size(), 2);
}

}

}
