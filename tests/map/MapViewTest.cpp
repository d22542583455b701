/*
 * Checks MapContain on a whole map: taps and drags, refreshing from city data, the ground of each
 * chapter, the mask for picking, clouds, the horse, reopening, and screenshots. A test usually
 * calls open(), turns the view with lookAt() and sends finger events at positions from placeOf().
 * What the map reports is collected by the screen and read with takeHeard(), which also empties
 * it, so each check sees only the events since the last one.
 */
#include "MapViewTest.h"
#include "map/MapResConfigManager.h"

namespace game {

namespace {

TEST_F(MapViewTest, tellsTapsFromDrags)
{
    app.stage->dotsPerInch = 160; // 5 mm are 31 pixels
    open();
    lookAt({ 1072, 364 });
    const auto city = placeOf(0);
    finger.tap(city);
    EXPECT_EQ(screen->takeHeard(), "city0 ");
    app.step(300); // a double tap would be ignored

    // The map follows the finger in both cases, but only 20 pixels still count as a tap; 40 are a
    // drag and report nothing.
    for (const double way : { 20., 40. }) {
        finger.press(city);
        finger.move({ city.x + way, city.y });
        frame();
        EXPECT_EQ(placeOf(0).x, city.x + way);
        finger.release({ city.x + way, city.y });
        EXPECT_EQ(screen->takeHeard(), way == 20 ? "city0 " : "");
        lookAt({ 1072, 364 });
    }

    const Point ground { city.x + 90, city.y + 60 };
    finger.press(ground);
    // Open ground is reported even after a long drag, unlike a city.
    finger.move({ 100, 100 });
    frame();
    finger.release({ 100, 100 });
    EXPECT_EQ(screen->takeHeard(), "ground ");

    map->setClickState(false);
    finger.tap(ground);
    EXPECT_EQ(screen->takeHeard(), "");
}

TEST_F(MapViewTest, followsTheDataOfTheWorld)
{
    open();
    EXPECT_EQ(map->cityViewHashMap.length(), 61);
    const auto before = view(3);
    const auto& data = CCityDB::getInstance();
    data.cityData["city3"].set("cid", 77);
    data.cityData["city3"].set("level", 9);
    data.cityData.erase("city4");
    // city99 has no fixed data, so it must not get a view, while the erased city4 keeps its view
    // with an empty cid. The number of views stays at 61.
    data.cityData.set("city99", record({ { "id", 99 }, { "cid", 99 } }));
    map->refresh();
    EXPECT_EQ(view(3), before);
    EXPECT_EQ(view(3)->vo()->level, "9");
    EXPECT_EQ(view(3)->vo()->name, "建业");
    EXPECT_EQ(view(3)->x, 1622);
    EXPECT_EQ(view(4)->vo()->cid, "");
    EXPECT_EQ(map->cityViewHashMap.length(), 61);

    lookAt({ 1622, 558 });
    finger.tap(placeOf(3));
    // The tap reports the new cid of 77 and not the number in the key.
    EXPECT_EQ(screen->takeHeard(), "city77 ");
}

/** A later chapter brings more land. */
TEST_F(MapViewTest, showsTheGroundOfTheChapter)
{
    open();
    // Children are drawn in order, so the last one is the topmost tile.
    const auto topTileEnd = [&] {
        const auto tile = map->mapContainBack()->children().back();
        return tile->x + tile->width();
    };
    EXPECT_EQ(topTileEnd(), 2048);
    CCityDB::getInstance().isTwo = 2;
    map->refresh();
    EXPECT_EQ(DragZoomSprite::sceneW, 3119);
    EXPECT_EQ(screen->mapMask->stageW, 3119);
    EXPECT_EQ(topTileEnd(), 3119);
    EXPECT_EQ(map->mapContainBack()->children().size(), MapResConfigManager::instance().mapResArr.size());
    // At the smallest zoom a screen of 960 shows 960 / MINSCALETOUCH of the scene, and the ground
    // must exceed the scene by more than that.
    EXPECT_GT(map->mapContainBack()->width(), 3119 + 960 / DragZoomSprite::MINSCALETOUCH) << "nothing black beside it";

    // While resources are not ready, a refresh must keep the scene as it is, even though the
    // chapter has changed.
    CCityDB::getInstance().isAllResReady = false;
    CCityDB::getInstance().isTwo = 0;
    map->refresh();
    EXPECT_EQ(DragZoomSprite::sceneW, 3119);
}

TEST_F(MapViewTest, dimsWhatCannotBePicked)
{
    open();
    // city1000 does not exist and must be passed over.
    screen->pickable = list({ "city3", "city0", "city1000" });
    screen->mapMask->refresh();
    const auto* layer = view(5)->parent();
    map->showMapMask();
    EXPECT_EQ(view(5)->parent(), layer);
    const auto* bright = view(3)->parent();
    EXPECT_EQ(view(0)->parent(), bright);
    // Cities that can be picked move to a layer above that of the others.
    EXPECT_LT(map->placeOf(*layer), map->placeOf(*bright));

    lookAt({ 1072, 364 });
    const auto city = placeOf(0);
    finger.tap({ city.x + 90, city.y + 60 });
    EXPECT_EQ(screen->takeHeard(), "");
    finger.tap(city);
    EXPECT_EQ(screen->takeHeard(), "city0 ");
    // The list is emptied before the mask is hidden, so hideMapMask cannot rely on it to find the
    // cities it has to put back.
    screen->pickable = list(); // another module has asked for the map since
    map->hideMapMask();
    EXPECT_EQ(view(3)->parent(), layer);
    finger.tap({ city.x + 90, city.y + 60 });
    EXPECT_EQ(screen->takeHeard(), "ground ");
}

TEST_F(MapViewTest, returnsToTheFirstCityUnderClouds)
{
    screen->isCloud = true;
    open();
    const auto drag = [&] {
        finger.press({ 400, 300 });
        finger.move({ 380, 300 });
        frame();
        finger.release({ 380, 300 });
        // Forty frames leave time for the map to glide back.
        for (int frames = 0; frames < 40; ++frames)
            frame();
    };
    drag();
    // 480 is the middle of the screen of 960, to which the first city returns; without clouds the
    // map stays where it was dragged.
    EXPECT_NEAR(view(0)->toStage({}).x, 480, 1);
    screen->isCloud = false;
    map->refresh();
    drag();
    EXPECT_LT(view(0)->toStage({}).x, 460);
}

TEST_F(MapViewTest, sendsTheHorse)
{
    open();
    map->startHouseAction(1072, 364, 1584, 492);
    int frames = 0;
    // The loop ends with the first report of any kind, or after 40 frames if none comes.
    while (frames < 40 && screen->takeHeard().empty()) {
        frame();
        ++frames;
    }
    EXPECT_NEAR(frames, 17, 1);
}

/** The screen keeps the view, and opens it again. */
TEST_F(MapViewTest, opensAgain)
{
    open();
    screen->mapMask->refresh();
    map->showMapMask();
    // The view is closed with a finger down, taps switched off and the mask shown. None of this
    // may survive into the next opening.
    finger.press({ 400, 300 });
    map->setClickState(false);
    map->stop();
    map->dispose();
    EXPECT_TRUE(map->children().empty());
    EXPECT_EQ(map->cityViewHashMap.length(), 0);
    finger.release({ 500, 300 });
    frame();
    open();
    EXPECT_EQ(map->cityViewHashMap.length(), 61);
    lookAt({ 1072, 364 });
    finger.tap(placeOf(0));
    EXPECT_EQ(screen->takeHeard(), "city0 ");
}

/** Saves a screenshot in build/pictures. */
TEST_F(MapViewTest, isAPictureWorthLookingAt)
{
    const auto window = make<Window>("Map", 960, 640, app.stage); // only needed for its GPU context
    open();
    const auto save = [&](const std::string& name) {
        frame();
        Picture picture(960, 640, false);
        // A failed ASSERT leaves only this lambda; the test itself goes on.
        ASSERT_TRUE(app.gpuStage->draw(picture));
        std::filesystem::create_directories("build/pictures");
        picture.savePng("build/pictures/" + name + ".png");
    };
    lookAt({ 1072, 364 });
    save("map");

    Finger second { app.stage, 1 };
    finger.press({ 440, 320 });
    second.press({ 520, 320 });
    // The fingers stay symmetric about x = 480. The first move to 41 sets the distance from which
    // zoom is measured, so 82 doubles the scale and 20 gives 20 / 41.
    for (const auto& [name, reach] : { std::pair("map", 41.), { "map-near", 82. }, { "map-far", 20. } }) {
        finger.move({ 480 - reach, 320 });
        second.move({ 480 + reach, 320 });
        frame();
        EXPECT_EQ(map->scaleX, reach / 41);
        save(name);
    }
    finger.release({ 460, 320 });
    second.release({ 500, 320 });
    lookAt({ 1072, 364 });

    map->startHouseAction(1072, 364, 1584, 492);
    frame();
    frame();
    save("map-march");
    screen->pickable = list({ "city0", "city5", "city4" });
    // Each box starts 50 left of and 80 above the city's place: (300, 200) would be lit from 250
    // to 360 across and from 120 to 230 down.
    for (const char* key : { "0", "5", "4" })
        if (const auto place = CCityDB::getInstance().GetCityPos(std::string("CMap_city") + key))
            screen->mapMask->addItem(
                MaskAreaItem::Type_show, int(place->x) - 50, int(place->y) - 80, 110, 110, std::string("city") + key);
    screen->mapMask->refresh();
    map->showMapMask();
    save("map-pick");
    map->hideMapMask();
    screen->isCloud = true;
    map->refresh();
    save("map-clouds");
    screen->isCloud = false;

    CCityDB::getInstance().isTwo = 2;
    map->refresh();
    lookAt({ 2540, 560 });
    save("map-islands");
}

}

}
