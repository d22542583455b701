/*
 * Measures duels as they are shown: the wait for the first fighter, the drawing of single effect
 * frames, and the heap in use after many duels. The first and the last start a `QuietHost` with an
 * automatic war and step the app until the host reports what they wait for. The second needs no
 * host and draws effect clips straight into a picture.
 */
#include "../tests/battle/QuietHost.h"

#include "battle/rules/defaults.h"
#include "battle/show/art/Effects.h"
#include "runtime/art/Art.h"
#include "runtime/display/Clip.h"
#include "runtime/input/Finger.h"

#include <benchmark/benchmark.h>
#include <chrono>
#include <malloc.h>

using namespace game;

// The cost of a duel with all its animation.

namespace {

Value automaticWar()
{
    const auto war = DuelDefaults::warObj();
    war.set("autoFight", 1);
    return war;
}

/** Until the scene is shown and the first fighter enters. Every run starts with no cached art. */
void duelFromInitToFirstFrame(benchmark::State& state)
{
    for (auto _ : state) {
        App app(1);
        registerArt();
        const auto host = make<QuietHost>();
        const auto start = std::chrono::steady_clock::now();
        host->start(automaticWar());
        while (host->engine->duel().nowFightArr.empty())
            app.step(50);
        // Only the span since `host->start` counts; making the app and registering the art are
        // left out. `UseManualTime` below makes the benchmark use this value.
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
        host->stop();
    }
}
BENCHMARK(duelFromInitToFirstFrame)->UseManualTime()->Unit(benchmark::kMillisecond);

/** Every frame of every effect, at the size that it has in a duel. */
void frameOfASkillEffect(benchmark::State& state)
{
    const App app(1);
    registerEffectClips();
    Picture screen(960, 640);
    std::size_t frame = 0;
    for (auto _ : state) {
        state.PauseTiming();
        // Takes the effects in turn, one per pass. It must be chosen before `frame` is raised two
        // lines below.
        const auto& effect = effects()[frame % effects().size()];
        const auto clip = app.classes.get<Clip>(effect.className);
        // Frames count from 1. The product is taken before the remainder: with `frame` 5 and an
        // effect of 12 frames, 35 % 12 = 11 leads to frame 12.
        clip->gotoAndStop(1 + frame++ * 7 % effect.frames);
        // Scales the clip so that its width becomes `effectUnit * effect.area.width`.
        const double scale = effectUnit * effect.area.width / clip->bounds().width;
        state.ResumeTiming();
        screen.draw(*clip, { .a = scale, .d = scale, .tx = 300, .ty = 440 });
    }
}
BENCHMARK(frameOfASkillEffect)->Unit(benchmark::kMillisecond);

void memoryAfterDuels(benchmark::State& state)
{
    App app(1);
    registerArt();
    Finger finger(app.stage);
    const auto host = make<QuietHost>();
    int fought = 0;
    for (auto _ : state) {
        host->start(automaticWar());
        while (host->results.empty()) {
            app.step(1000);
            finger.tap({ 20, 400 });
        }
        app.step(1000);
        // Two readings, so that growth between the tenth and the hundredth duel shows up. The
        // second depends on the 100 iterations set below.
        if (++fought == 10 || fought == 100) {
            // `uordblks` counts the bytes in use on the heap, `hblkhd` those in blocks mapped
            // separately; large blocks would be missed without the second.
            const auto heap = mallinfo2();
            state.counters["kilobytesAfter" + std::to_string(fought)] = double(heap.uordblks + heap.hblkhd) / 1024;
        }
    }
}
BENCHMARK(memoryAfterDuels)->Iterations(100)->Unit(benchmark::kMillisecond);

}
