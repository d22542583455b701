/*
 * Provides the fixture for tests of the whole map view, with a listener in place of the screen.
 * The constructor supplies colors, runs frames until CCityDB has loaded its files, and fills in
 * the fixed and changing data of the cities before ForcesMap assigns colors. open() then puts the
 * map on the stage and starts it, while the remaining helpers advance time, turn the view and find
 * cities on the screen.
 */
#pragma once

#include "Output.h"
#include "app/ConstInfo.h"
#include "map/CityView.h"
#include "map/CityViewManager.h"
#include "map/MapContain.h"
#include "map/MapResConfigManager.h"
#include "module/map/CCityDB.h"
#include "module/map/ForcesMap.h"
#include "module/shell/ShellTest.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Stage.h"
#include "runtime/system/Window.h"

namespace game {

/** A stand-in for the map's screen that records its callbacks. */
class MapListener final : public Object, public MapScreen {
public:
    // The mask starts without a size; a refresh of the map gives it the width of the scene.
    MapListener() { mapMask = make<MapMask>(0, 0); }

    bool IsCloud() const override { return isCloud; }
    Value sltCityArr() const override { return pickable; }
    // Each report ends with a space, so several in a row stay readable, as in "city0 ground ".
    void clickCity(const std::string& key) override { heard += key + " "; }
    void clickMap() override { heard += "ground "; }
    void completeMovingHorseForMapContain() override { heard += "horse "; }
    std::string takeHeard() { return std::exchange(heard, {}); }

    bool isCloud = false;
    Value pickable = list();

private:
    std::string heard;
};

/** The delivered map with all its cities, on a screen of 960 x 640. The first ten belong to the player. */
class MapViewTest : public ShellTest {
protected:
    MapViewTest()
    {
        giveTables(record({ { "someOther",
            record({ { "colorArr",
                list({ "3CB043", "2E6FD9", "C0392B", "8E44AD", "7F8C8D", "D4A017", "16A085", "B05A2C" }) } }) } }));
        auto& data = CCityDB::getInstance();
        data.initBmd();
        data.InitRes({});
        // The limit on the clock keeps a load that never finishes from hanging the test.
        while (!data.isAllResReady && app.clock.now() < 10000)
            frame();
        data.self = true;
        data.cityFixedData = record();
        data.cityData = record();
        for (const auto& [id, city] : sandbox::worldNames()["cities"].fields()) {
            const auto key = "city" + id.toText();
            const int number = id.toInt();
            data.cityFixedData.set(key, city);
            // Such a city has fixed data only and therefore gets no view in these tests.
            if (city["x"].toInt() > 1900) // belongs to a later chapter
                continue;
            // The values are derived from the number so that cities differ: city 10 gets type 1,
            // lord 3, level 10, 200 of 600 time units left in timeRe, and a war.
            data.cityData.set(key,
                record({ { "id", id }, { "cid", id }, { "ctype", number < 10 ? 0 : 1 }, { "masterID", number % 7 },
                    { "level", number % 25 }, { "status", number % 2 }, { "timeRe", number % 3 * 200 },
                    { "timeAll", 600 }, { "isWar", number % 11 == 10 } }));
        }
        // Colors are assigned from cityData, so it has to be complete by now.
        ForcesMap::getInstance().AssignedColorValue(data.cityData);
    }

    void open()
    {
        // The map joins the stage first; init, start and refresh follow in this order, also when
        // it is opened again after dispose().
        app.gpuStage->add(map);
        map->init();
        map->start();
        map->refresh();
        frame();
    }
    void frame() { app.step(1000 / 15.); }
    void lookAt(Point place)
    {
        map->moveTo(place);
        // Thirty frames are two seconds, enough for the move to end before a test reads positions.
        for (int frames = 0; frames < 30; ++frames)
            frame();
        map->isMoveToLock = false;
    }
    Ref<CityView> view(int id) const { return map->cityViewHashMap.get(id); }
    /** The screen position of the middle of the city's tower. */
    Point placeOf(int id) const { return view(id)->toStage({ 0, -20 }); }

    // The screen must be declared before the map, which takes a reference to it on construction
    // and is destroyed first.
    Ref<MapListener> screen = make<MapListener>();
    Ref<MapContain> map = make<MapContain>(*screen);
};

}
