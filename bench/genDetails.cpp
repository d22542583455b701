/*
 * Times the window with a general's details: opening it, changing its tab and turning to the next
 * general. `enterGenDetails` prepares all three by choosing three generals, opening the window and
 * visiting each tab once.
 */
#include "PlayedGame.h"

#include "module/gendetails/stateswitch/switchGenDetails.h"

namespace game {

namespace {

// The tabs are 167 apart, so tabs 0, 1 and 2 are tapped at x = 286, 453 and 620.
void tapTab(PlayedGame& game, int tab) { game.finger.tap({ 286 + 167.0 * tab, 40 }); }

/** With every tab built and the pictures cached. */
void enterGenDetails(PlayedGame& game)
{
    game.sandbox.set("1003", "0.guideRemember.AdviserSkill", 1);
    game.entersAs("1003");
    switchGenDetails::getInstance().gid = list({ "g1", "g2", "g109" });
    game.open(ModuleName::genDetails);
    game.app.step(1000);
    // Tab 0 comes last, so that `genDetailsChangeTheirTab`, whose first tap goes to tab 1, changes
    // the tab with each tap. Its 21 iterations are seven full rounds.
    for (const int tab : { 1, 2, 0 }) {
        tapTab(game, tab);
        game.app.step(1000);
    }
}

void genDetailsOpen(benchmark::State& state)
{
    PlayedGame game;
    enterGenDetails(game);
    for (auto _ : state) {
        View::getInstance().hideUi(ModuleName::genDetails);
        game.open(ModuleName::genDetails);
    }
}
BENCHMARK(genDetailsOpen)->Iterations(20)->Unit(benchmark::kMillisecond);

void genDetailsChangeTheirTab(benchmark::State& state)
{
    PlayedGame game;
    enterGenDetails(game);
    int tab = 0;
    for (auto _ : state)
        tapTab(game, ++tab % 3);
}
BENCHMARK(genDetailsChangeTheirTab)->Iterations(21)->Unit(benchmark::kMillisecond);

void genDetailsTurnThePage(benchmark::State& state)
{
    PlayedGame game;
    enterGenDetails(game);
    // Found before the timing, so that only the tap is measured.
    const auto next = game.eyes.findNamed("next").value();
    for (auto _ : state)
        game.finger.tap(next);
}
BENCHMARK(genDetailsTurnThePage)->Iterations(20)->Unit(benchmark::kMillisecond);

}

}
