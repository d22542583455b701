/*
 * Times the cellar window for a player with sixty cities: first its opening, then one second of
 * game time while it is shown. Both benchmarks share `enterSixtyCellars`, which fills the sandbox
 * city by city, enters the game and leaves the window open.
 */
#include "PlayedGame.h"

namespace game {

namespace {

/** Sixty cities with cellars, every other one brewing. */
void enterSixtyCellars(PlayedGame& game)
{
    for (int city = 0; city < 60; ++city) {
        // Even cities get `nowType` 0 and odd ones 2, so city 7 brews. The levels below run from 1
        // to 5: city 7 gets 1 + 7 % 5 = 3.
        const auto job
            = record({ { "nowType", city % 2 * 2 }, { "doStartTime", "2015-03-05 06:00:00" }, { "doNeedTime", 7200 } });
        const auto cellar
            = record({ { "id", city }, { "ctype", 0 }, { "level", 1 }, { "cellarLv", 1 + city % 5 }, { "jiu", job } });
        game.sandbox.change(Sandbox::player,
            record({ { "1", record({ { "citys", record({ { "city" + std::to_string(city), cellar } }) } }) } }));
    }
    game.entersAs();
    game.open(ModuleName::cellarAlchemy);
    game.app.step(5000);
}

void cellarsOpenFirst(benchmark::State& state)
{
    PlayedGame game;
    enterSixtyCellars(game);
    for (auto _ : state) {
        // The setup left the window open, so each pass hides it before opening it again.
        View::getInstance().hideUi(ModuleName::cellarAlchemy, true);
        game.open(ModuleName::cellarAlchemy);
    }
}
BENCHMARK(cellarsOpenFirst)->Iterations(10)->Unit(benchmark::kMillisecond);

void cellarsCountASecond(benchmark::State& state)
{
    PlayedGame game;
    enterSixtyCellars(game);
    for (auto _ : state)
        game.app.step(1000);
}
BENCHMARK(cellarsCountASecond)->Iterations(20)->Unit(benchmark::kMillisecond);

}

}
