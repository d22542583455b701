/*
 * Builds a world map with 61 invented cities outside the game's own screens and times dragging it
 * and refreshing it. WorldMap owns the app, a finger, the map and the small screen object that the
 * map needs, and its constructor loads the art, fills the city singleton and starts the map. The
 * benchmarks then drive it frame by frame: one collects the draw calls without a window, one draws
 * in a window, and one changes city records before a refresh.
 */
#include "map/CityView.h"
#include "map/MapContain.h"
#include "map/MapScreen.h"
#include "module/map/CCityDB.h"
#include "runtime/art/Art.h"
#include "runtime/core/App.h"
#include "runtime/gpu/Painter.h"
#include "runtime/gpu/Stage.h"
#include "runtime/input/Finger.h"
#include "runtime/system/Window.h"
#include "services/CWeb.h"

#include <benchmark/benchmark.h>

using namespace game;

// What it costs to show the whole world: its ground, all cities with flags and signs, the clouds and a horse.

namespace {

// Answers the map's questions with fixed values and ignores its clicks, so that the map runs
// without the real screen: clouds are on and the list of selected cities is empty.
class Screen final : public Object, public MapScreen {
public:
    Screen() { mapMask = make<MapMask>(0, 0); }

    bool IsCloud() const override { return true; }
    Value sltCityArr() const override { return list(); }
    void clickCity(const std::string&) override { }
    void clickMap() override { }
    void completeMovingHorseForMapContain() override { }
};

// The member order matters: the finger is built from the app's stage and the map from the screen,
// so both must come after what they use.
class WorldMap {
public:
    WorldMap()
    {
        registerArt();
        CWeb::getInstance().Init();
        auto& data = CCityDB::getInstance();
        data.initBmd();
        data.InitRes({});
        // Loading advances only with the app's frames, so they are stepped here until all is
        // ready; the loop has no other way out.
        while (!data.isAllResReady)
            app.step(frameTime);
        data.self = true;
        // The singleton outlives a WorldMap, so both records start anew and no war state set by an
        // earlier benchmark remains.
        data.cityFixedData = record();
        data.cityData = record();
        // Both records share their keys. The remainders mix the looks of the cities: city 7 gets
        // type 1, level 7, war state 1 and 700 of 9000 for its time.
        for (int id = 0; id <= 60; ++id) {
            const auto key = "city" + std::to_string(id);
            data.cityFixedData.set(key, record({ { "name", "洛阳" } }));
            data.cityData.set(key,
                record({ { "id", id }, { "cid", id }, { "ctype", id % 2 }, { "level", id % 25 }, { "isWar", id % 3 },
                    { "timeRe", id * 100 }, { "timeAll", 9000 } }));
        }
        app.gpuStage->add(map);
        map->init();
        map->start();
        map->refresh();
        app.step(frameTime);
    }

    /** One frame of a drag. */
    void dragOn()
    {
        // Swings between x = 440 and x = 400, so that each frame moves the map but a long run
        // never drags it away. The finger must have been pressed before.
        way = way == 40 ? 0 : 40;
        finger.move({ 400 + way, 300 });
        app.step(frameTime);
    }

    static constexpr double frameTime = 1000 / 15.;

    App app { 1 };
    Finger finger { app.stage };
    Ref<Screen> screen = make<Screen>();
    Ref<MapContain> map = make<MapContain>(*screen);

private:
    double way = 0;
};

/** Without the driver: fingers, horse, looking for changes, and collecting what to draw. */
void dragMap(benchmark::State& state)
{
    WorldMap world;
    world.finger.press({ 400, 300 });
    std::size_t calls = 0;
    for (auto _ : state) {
        state.PauseTiming();
        // Started anew outside the measured time, so that the horse is under way in each measured
        // frame however long the benchmark runs.
        world.map->startHouseAction(200, 200, 900, 700);
        state.ResumeTiming();
        world.dragOn();
        Signature signature;
        world.app.gpuStage->sign(signature);
        benchmark::DoNotOptimize(signature);
        gpu::Painter painter(960, 640);
        painter.draw(*world.app.gpuStage);
        calls = painter.drawing.calls.size();
    }
    state.counters["draw calls"] = double(calls);
}
BENCHMARK(dragMap)->Unit(benchmark::kMicrosecond);

/** The same, drawn by whatever GPU there is. */
void dragMapOnScreen(benchmark::State& state)
{
    WorldMap world;
    world.app.window = make<Window>("Benchmark", 960, 640, world.app.stage);
    world.finger.press({ 400, 300 });
    for (auto _ : state)
        world.dragOn();
}
BENCHMARK(dragMapOnScreen)->Unit(benchmark::kMicrosecond);

/** The server reports that a number of cities have entered or left a war. */
void refreshChangedCities(benchmark::State& state)
{
    WorldMap world;
    int isWar = 0;
    for (auto _ : state) {
        state.PauseTiming();
        world.app.step(WorldMap::frameTime);
        // Flips between 1 and 0, so that from the second round on the chosen cities really change
        // each time. The argument 0 shows the cost of a refresh without changes, and 61 reaches
        // all cities of WorldMap.
        isWar = !isWar;
        for (int id = 0; id < state.range(0); ++id)
            CCityDB::getInstance().cityData["city" + std::to_string(id)].set("isWar", isWar);
        state.ResumeTiming();
        world.map->refresh();
    }
}
BENCHMARK(refreshChangedCities)->Arg(0)->Arg(1)->Arg(61)->Unit(benchmark::kMicrosecond);

}
