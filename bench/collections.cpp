/*
 * Times two collection windows, each opened, stepped through 100 ms of game time and hidden again
 * in a game that was entered before the timing.
 */
#include "PlayedGame.h"

namespace game {

namespace {

/** Includes its pictures and the server's reply. */
void collectionOpens(benchmark::State& state, const char* module)
{
    PlayedGame game;
    game.entersAs();
    for (auto _ : state) {
        game.open(module);
        game.app.step(100);
        View::getInstance().hideUi(module);
    }
}
BENCHMARK_CAPTURE(collectionOpens, codex, ModuleName::collectgen)->Iterations(20)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(collectionOpens, honours, ModuleName::Honour)->Iterations(20)->Unit(benchmark::kMillisecond);

}

}
