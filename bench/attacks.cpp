#include "PlayedGame.h"

#include "module/fightHandle/stateswitch/switchFightHandle.h"

#include <benchmark/benchmark.h>
#include <malloc.h>

namespace game {

namespace {

/** Gives the city back to the computer, attacks it with a general who is sure to win, and waits for the duel. */
void attackAgain(PlayedGame& game)
{
    game.sandbox.change(
        Sandbox::player, readJson(R"({"0":{"gameMoney":99999,"foods":99999},"1":{"citys":{"city7":{"ctype":1}}},
        "2":{"gens":{"g588":{"cityID":0,"life":300,"attack":9000,"defense":9000,"attPcRecentTimes":0}}}})"));
    switchFightHandle::getInstance().configureSwitch("city0", "city7", "-1", list({ "g588" }));
    Notice::getInstance().SetNotice(ModuleName::fightHandle, FightHandleCommandName);
    for (int steps = 0; steps < 500 && !View::getInstance().isShown(ModuleName::fight); ++steps)
        game.app.step(10);
}

/** Times the span from the choice of generals to the duel, without the march. */
void attacksInARow(benchmark::State& state)
{
    PlayedGame game;
    game.entersAs();
    int attacks = 0;
    for (auto _ : state) {
        attackAgain(game);
        state.PauseTiming();
        Writings::areKept = true;
        if (!game.fightsToTheEnd() || !game.eyes.tap("返回"))
            state.SkipWithError("the attack was not won");
        game.app.step(2000);
        Writings::areKept = false;
        if (++attacks % 15 == 5)
            state.counters["MB after " + std::to_string(attacks)] = mallinfo2().uordblks / 1e6;
        state.ResumeTiming();
    }
}
BENCHMARK(attacksInARow)->Iterations(20)->Unit(benchmark::kMillisecond);

}

}
