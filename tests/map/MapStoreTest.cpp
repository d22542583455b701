/*
 * Checks how CCityDB loads the map files, answers questions about cities and icons, and gives
 * things up again. Most tests go through load() of the base fixture, which returns the callbacks
 * of one run; some call initBmd and InitRes directly to look at or interrupt a run in progress.
 * The state passes from hasInit, set as soon as loading begins, to isAllResReady, and release()
 * takes the latter back.
 */
#include "MapFiles.h"

#include "map/MapResConfigManager.h"

namespace game {

namespace {

class MapStore : public MapFiles { };

TEST_F(MapStore, loadsWhatTheMapNeeds)
{
    store.initBmd();
    store.InitRes(handler(screen.get(), &Screen::onLoaded));
    EXPECT_TRUE(store.hasInit);
    EXPECT_EQ(load(), std::vector { true }); // the second call is ignored
    EXPECT_TRUE(store.isAllResReady);

    EXPECT_EQ(store.GetCityPos("CMap_city7"), (Point { 300, 200 }));
    EXPECT_EQ(store.GetCityArea("CMap_city7"), (Point { 60, 50 }));
    EXPECT_EQ(store.GetCityFlagPos("CMap_city1"), (Point { 40, -8 }));
    // A city without an entry yields no position instead of a default one.
    EXPECT_FALSE(store.GetCityPos("CMap_city8"));
    EXPECT_FALSE(store.noflag("CMap_city7"));
    EXPECT_EQ(store.GetCityBmd("CMap_city30", "CMap_city1").pic->width(), 40);
    EXPECT_EQ(store.GetCityBmd("CMap_city30", "CMap_city1").speData["moduleName"], "shop");
    // Neither name has a picture here, since CMap_city7 has only a position.
    EXPECT_FALSE(store.GetCityBmd("CMap_city7", "CMap_city77").pic);
    EXPECT_EQ(store.getStateIcon(CCityDB::State_Tax)->width(), 44);
    EXPECT_FALSE(store.getStateIcon(CCityDB::State_Nomal));
    EXPECT_FALSE(store.getStateIcon(7));
    store.isTwo = 1;
    EXPECT_EQ(store.GetResData(store.getCurMapViewUrl())["width"], 2048);
}

TEST_F(MapStore, doesWithoutWhatIsOptional)
{
    // The base fixture does not write this file, and loading succeeds without it. The string "0"
    // counts as false although it is not empty.
    files.write(CCityDB::Load_Extend_City, R"({ "CMap_city7": { "res": "CMapres_fight", "noflag": 1 },
        "CMap_city8": { "noflag": "0" } })");
    EXPECT_EQ(load(), std::vector { true });
    EXPECT_TRUE(store.noflag("CMap_city7"));
    EXPECT_FALSE(store.noflag("CMap_city8"));
    EXPECT_EQ(store.GetCityBmd("CMap_city7", "CMap_city1").pic->width(), 48);

    // An empty chapter view and a malformed position file must each fail the load. The old content
    // is put back after each round, so the failures stay separate and the last load succeeds.
    for (const auto& [name, content] :
        { std::pair("res/mapres/mapView3.json", ""), { CCityDB::Load_Pos_City, "{ x" } }) {
        const auto before = readFile(files.path + "/" + name);
        files.write(name, content);
        EXPECT_EQ(load(), std::vector { false }) << name;
        // Being reset after a failure is what allows another attempt.
        EXPECT_FALSE(store.hasInit);
        files.write(name, before);
    }
    EXPECT_EQ(load(), std::vector { true });
}

/** Large textures are read once in a run, everything else whenever the map opens. */
TEST_F(MapStore, keepsTheTexturesWhileTheMapIsClosed)
{
    EXPECT_EQ(load(), std::vector { true });
    store.release();
    EXPECT_FALSE(store.isAllResReady);
    // With its file gone, the texture can only come from memory.
    std::filesystem::remove(files.path + "/" + CCityDB::Load_Map_All_GTEX);
    EXPECT_EQ(load(), std::vector { true });
    EXPECT_FALSE(store.GetResBytes(CCityDB::Load_Map_All_GTEX).empty());

    store.release();
    store.initBmd();
    store.InitRes(handler(screen.get(), &Screen::onLoaded));
    // Releasing during a load cancels it: no callback follows, and no data is left behind.
    store.release();
    app.step(100);
    EXPECT_TRUE(screen->loads.empty());
    EXPECT_FALSE(store.GetResData(CCityDB::Load_Pos_City));
}

TEST_F(MapStore, loadsTheGroundPieceByPiece)
{
    files.write("res/mapres/land.gtex", "pixels");
    EXPECT_EQ(load(), std::vector { true });
    auto& ground = MapResConfigManager::instance();
    // mapResLoad loads the tiles listed in mapResArr, so the description has to be parsed first.
    ground.parse(store.GetResData(store.getCurMapViewUrl()));
    store.mapResLoad();
    app.step(100);
    EXPECT_EQ(store.GetResBytes("res/mapres/land.gtex"), "pixels");
    EXPECT_TRUE(ground.mapResArr.at(0)->isLoad);
    // load() had emptied the list, so this entry was reported by the loading of the pieces.
    EXPECT_EQ(screen->loads, std::vector { true });
}

}

}
