/*
 * Times opening four screens that deal with generals, each opened, stepped for a short time and
 * hidden again in every iteration.
 */
#include "PlayedGame.h"
#include "module/allocatedproperty/stateswitch/allocated.h"

namespace game {

namespace {

/** With the server's answer, where the screen asks for one. */
void generalsScreenOpens(benchmark::State& state, const char* module)
{
    PlayedGame game;
    game.entersAs();
    // Chooses the general before any screen opens, as the screens share this singleton and get no
    // general through open().
    allocated::getInstance().gid = "g1";
    for (auto _ : state) {
        game.open(module);
        game.app.step(20);
        // Part of the measured time; it leaves the module closed for the next round.
        View::getInstance().hideUi(module);
    }
}
BENCHMARK_CAPTURE(generalsScreenOpens, market, ModuleName::necromancy)->Iterations(20)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(generalsScreenOpens, combining, ModuleName::combineGens)
    ->Iterations(20)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(generalsScreenOpens, points, ModuleName::assignedAttribute)
    ->Iterations(20)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(generalsScreenOpens, search, ModuleName::gensControl)->Iterations(20)->Unit(benchmark::kMillisecond);

}

}
