/*
 * Gives map tests a loaded world map and ways to find and tap cities. The constructor prepares the
 * logins before SetUp starts the game, and SetUp stops a test early if the map isn't ready.
 */
#pragma once

#include "WholeGameTest.h"

#include "app/Notice.h"
#include "map/CityView.h"
#include "map/MapContain.h"
#include "module/map/ui/CMap.h"
#include "runtime/system/Window.h"

namespace game {

/** The player "1001" in the game, with the map on the GPU stage. */
class WorldMapTest : public WholeGameTest {
protected:
    WorldMapTest()
    {
        eyes.window = make<Window>("Test", 960, 640, app.stage);
        isKnownAs("1001");
    }

    void SetUp() override
    {
        ASSERT_TRUE(reachesTheMap());
        app.step(5000);
        ASSERT_TRUE(map().isReady);
    }

    static CMap& map() { return CMap::getInstance(); }

    /** The stage position of the city's gate. */
    Point placeOf(const std::string& key) const
    {
        /* The key must belong to a city that has a view, since the result is used unchecked. */
        const auto view = map().mapContain->cityViewHashMap.get(CityVo::getID(key));
        const auto pixel = view->toStage({ 0, -12 });
        /* Taps use unscaled stage units: at scale 2, pixel 300 becomes 150. */
        return { pixel.x / app.stage->scale(), pixel.y / app.stage->scale() };
    }
    void tapCity(const std::string& key)
    {
        finger.tap(placeOf(key));
        app.step(300);
    }

    struct Answer final : Object {
        void hear(const NoticeEvent& notice) { bodies.push_back(notice.body); }
        std::vector<Value> bodies;
    };
    const Ref<Answer> answer = make<Answer>();
};

}
