/*
 * Times the rules of a duel between two teams of five, without any display. One war is prepared
 * and fought again and again, and the average number of exchanges is reported beside the time.
 */
#include "battle/rules/HeadlessDuel.h"
#include "battle/rules/defaults.h"
#include "runtime/data/ByteArray.h"

#include <benchmark/benchmark.h>

using namespace game;

namespace {

/** Generals who own every skill. */
Value warOfFiveAgainstFive()
{
    const auto war = DuelDefaults::warObj();
    for (const auto* name : { "t0", "t1" }) {
        const auto team = war["teamObj"][name];
        team.set("memNum", 5);
        team["memStart0"].set("skill", list({ 0x7FFFFFFF, 15 }));
        team["memNow0"].set("skill", list());
        // Has to follow the changes to member 0, because members 1 to 4 are copies of it and take
        // over its skills.
        for (int member = 1; member < 5; ++member)
            for (const std::string kind : { "memStart", "memNow" })
                team.set(kind + std::to_string(member), copy(team[kind + "0"]));
    }
    return war;
}

void duelOfFiveAgainstFiveWithoutDisplay(benchmark::State& state)
{
    const auto war = warOfFiveAgainstFive(), pubinfo = DuelDefaults::pubinfo(), skills = DuelDefaults::fightParObj();
    Random random(1);
    double exchanges = 0;
    // Each fight gets its own copy of the war, so all start from the same state. `random` runs on
    // from fight to fight: the fights can differ, but the seed repeats their sequence in every
    // run.
    for (auto _ : state)
        exchanges += HeadlessDuel::fight(copy(war), pubinfo, skills, random)["RndList"].size();
    state.counters["exchanges"] = { exchanges, benchmark::Counter::kAvgIterations };
}
BENCHMARK(duelOfFiveAgainstFiveWithoutDisplay)->Unit(benchmark::kMillisecond);

}
