/*
 * Times the city window in a game with four cities to show: hiding and opening it for the next
 * city, and tapping its "next" button.
 */
#include "PlayedGame.h"

#include "app/ModuleName.h"
#include "module/citydetail/stateswitch/switchCityDetail.h"

#include <benchmark/benchmark.h>

namespace game {

namespace {

void enterCityDetail(PlayedGame& game)
{
    game.entersAs();
    switchCityDetail::getInstance().cityid = list({ "city0", "city1", "city2", "city3" });
    game.open(ModuleName::cityDetail);
    game.app.step(1000);
}

void cityDetailOpens(benchmark::State& state)
{
    PlayedGame game;
    enterCityDetail(game);
    for (auto _ : state) {
        View::getInstance().hideUi(ModuleName::cityDetail);
        // A reference into the shared switch, so the assignment decides which city `open` shows.
        // The 4 must equal the length of the list in `enterCityDetail`.
        auto& index = switchCityDetail::getInstance().cityIndex;
        index = (index + 1) % 4;
        game.open(ModuleName::cityDetail);
    }
}
BENCHMARK(cityDetailOpens)->Iterations(20)->Unit(benchmark::kMillisecond);

void cityDetailTurnsItsPage(benchmark::State& state)
{
    PlayedGame game;
    enterCityDetail(game);
    // Looked up once, outside the timing; `value` throws if the button is absent.
    const auto next = game.eyes.findNamed("next").value();
    for (auto _ : state)
        game.finger.tap(next);
}
BENCHMARK(cityDetailTurnsItsPage)->Iterations(20)->Unit(benchmark::kMillisecond);

}

}
