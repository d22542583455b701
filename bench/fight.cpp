/*
 * Measures what the battle engine spends on a crowded scene per frame, in time, calls of `new` and
 * heap growth. `Fight` loads the resources, sets up the roles and reports through `isReady`
 * whether everything was found. After that each call of `frame` starts the attacks that are due,
 * replaces effects that have ended and advances the app by 50 ms. The benchmark runs many such
 * frames before it takes its first readings.
 */
#include "allocations.h"
#include "runtime/core/App.h"
#include "stage/BasePlayer.h"

#include <benchmark/benchmark.h>

#include <malloc.h>

using namespace game;

namespace {

/** A scene on which pairs of roles attack each other without end, with two effects for every role. */
class Fight {
public:
    explicit Fight(int roles)
        : roles(roles)
    {
        engine->setGpuParam(app.stage, "baseline", { 960, 640 }, { 1, 1 });
        engine->BasePlayerOverWriteParam(app.stage, { 960, 640 });
        engine->setRolePlayRate(2);
        registerSounds("res/sound/effect");
        engine->setSoundState(false);
        auto names = effectNames;
        names.insert(names.end(), { "fighter1", "scene1001" });
        app.setFrameRate(20);
        engine->prepareSuperResourceList(names);
        // Gives the loading a second of game time before the next line checks that each resource
        // has arrived.
        app.step(1000);
        isReady = std::ranges::all_of(names, [&](auto& name) { return bool(engine->getObjectResData(name)); });
        engine->createScene("field", "scene1001");
        for (int i = 0; i < roles; ++i) {
            engine->createRole(roleTag(i), "fighter1");
            // Even roles stand at x = 200 and odd ones at 700, spread downwards: role 3 of 10 is
            // at 700, 200 + 3 * 400 / 10 = 320.
            engine->setRoleCoord(roleTag(i), { 200. + i % 2 * 500, 200. + i * 400 / roles });
        }
    }

    void frame()
    {
        constexpr int framesOfAttack = 40;
        // Role i attacks in the frames whose number leaves the remainder i % 40, so each role
        // attacks once in 40 frames. With 10 roles, frames 10 to 39 start no attack; with 40, each
        // frame starts one.
        for (int i = frames++ % framesOfAttack; i < roles; i += framesOfAttack)
            engine->roleDoAction(roleTag(i), "attack1", i % 2 * 180, 0, targetsOf(i));
        for (int i = 0; i < 2 * roles; ++i)
            keepPlaying(i);
        app.step(50);
    }

    bool isReady = false;

private:
    static std::string roleTag(int number) { return "role" + std::to_string(number); }
    // `role ^ 1` flips the lowest bit and so pairs 0 with 1, 2 with 3 and so on. The number of
    // roles must be even, or the last one would aim at a role that doesn't exist.
    static Value targetsOf(int role) { return list({ record({ { "tag", roleTag(role ^ 1) }, { "success", true } }) }); }

    void keepPlaying(int number)
    {
        const auto tag = "effect" + std::to_string(number);
        // An effect that still exists is left alone. Both kinds are asked, because the tag doesn't
        // tell which kind it is.
        if (engine->getFightEffect(tag) || engine->getSkillEffect(tag))
            return;
        // Two numbers in a row belong to one role: number 12 is `skillEffect0` of role 6, aimed at
        // role 7.
        const auto& name = effectNames[number % effectNames.size()];
        const auto param = record({ { "roleTag", roleTag(number / 2) }, { "targetList", targetsOf(number / 2) } });
        if (name.starts_with("fight"))
            engine->createFightEffect(tag, name, {}, param);
        else
            engine->playSkillEffectMovie(tag, name, {}, param);
    }

    const std::vector<std::string> effectNames { "fightEffect0", "fightEffect3", "skillEffect0", "skillEffect3",
        "skillEffect6", "skillEffect9", "skillEffect23", "skillEffect25", "skillEffect31", "skillEffect39" };
    const int roles;
    int frames = 0;
    // Must stay above `engine`: members are made in this order and destroyed in reverse, so the
    // engine lives only while the app exists.
    App app { 1 };
    Ref<BasePlayer> engine = make<BasePlayer>();
};

/** The engine's own work per frame, without drawing, and its memory growth per frame. */
void frameOfAFight(benchmark::State& state)
{
    Fight fight(int(state.range(0)));
    if (!fight.isReady)
        return state.SkipWithError("the resource files are missing");
    // Lets caches and buffers fill up first, so that the counters show steady running and not the
    // start.
    for (int i = 0; i < 2000; ++i)
        fight.frame();
    const auto before = allocations;
    const double held = double(mallinfo2().uordblks);
    for (auto _ : state)
        fight.frame();
    // Read before the counters are stored, since storing them takes heap memory too.
    const double grown = double(mallinfo2().uordblks) - held;
    state.counters["allocations"]
        = benchmark::Counter(double(allocations - before), benchmark::Counter::kAvgIterations);
    state.counters["grownBytes"] = benchmark::Counter(grown, benchmark::Counter::kAvgIterations);
}
BENCHMARK(frameOfAFight)->Arg(10)->Arg(40)->Iterations(4000)->Unit(benchmark::kMicrosecond);

}
