/*
 * Times the engine's frames with many simple objects, and counts the memory allocations when
 * objects are replaced all the time. StageRun sets up an app and an engine in which Spark stands
 * in for the fight grain class, and offers adding, removing and one frame. Both benchmarks first
 * run untimed frames, so that start-up work does not count.
 */
#include "allocations.h"
#include "runtime/core/App.h"
#include "stage/BasePlayer.h"

#include <benchmark/benchmark.h>

using namespace game;

namespace {

/** One key node in the air, as particles and fighters' bodies are. */
class Spark final : public BaseGameObject {
public:
    void ObjectOverWriteParam(
        const std::string& tag, const std::string& objectName, BDisplayObject* parent, const Value& place) override
    {
        overWriteParam(tag, objectName, parent, "Spark");
        BaseGameObjectOverWriteParam();
        BaseObjectOverWriteParam();
        // One number sets both place and weight: 100 gives the point (100, 100, 0) and the weight
        // 15100, so neighbours in number are also neighbours in depth.
        const double number = place.toNumber();
        setCoord({ number, number, 0 });
        setWeightiness(15000 + number);
    }
};

class StageRun {
public:
    StageRun()
    {
        // The engine's fight grains are made by class name, so Spark has to be registered before
        // the first one is created.
        app.classes.add<Spark>("basePlayer.object.FightGrain");
        engine->setGpuParam(app.stage, "baseline", { 960, 640 }, { 1, 1 });
        engine->BasePlayerOverWriteParam(app.stage, { 960, 640 });
        frame();
    }

    void frame() { app.onFrame(); }
    void add(int number) { engine->createFightGrain(tagOf(number), number % 640); }
    void remove(int number) { engine->clearFightGrain(tagOf(number)); }

private:
    // Tags repeat after 10000 numbers: 10003 becomes "spark3" again. That is harmless as long as
    // the old object has been removed, which holds here with about 100 alive at a time and at most
    // 2000 in the resting benchmark.
    static std::string tagOf(int number) { return "spark" + std::to_string(number % 10000); }

    App app { 1 };
    Ref<BasePlayer> engine = make<BasePlayer>();
};

/** The engine's work in a frame in which objects step but none moves. */
void frameOfRestingObjects(benchmark::State& state)
{
    StageRun run;
    for (int i = 0; i < state.range(0); ++i)
        run.add(i);
    for (int i = 0; i < 10; ++i)
        run.frame();
    for (auto _ : state)
        run.frame();
}
BENCHMARK(frameOfRestingObjects)->Arg(500)->Arg(2000)->Unit(benchmark::kMicrosecond);

/** Two of 100 objects are replaced in every frame. The runtime itself allocates twice per frame. */
void objectsComingAndGoing(benchmark::State& state)
{
    StageRun run;
    int next = 0;
    const auto frame = [&] {
        for (int i = 0; i < 2; ++i, ++next) {
            run.add(next);
            // Keeps 100 objects alive: adding 250 removes 150. The first 100 removals have
            // negative numbers and name objects that were never added.
            run.remove(next - 100);
        }
        run.frame();
    };
    // Warms up with 600 replacements, well past the first 100 that only add, so that the count
    // below starts from a steady state.
    for (int i = 0; i < 300; ++i)
        frame();
    const auto before = allocations;
    for (auto _ : state)
        frame();
    state.counters["allocations"]
        = benchmark::Counter(double(allocations - before), benchmark::Counter::kAvgIterations);
}
BENCHMARK(objectsComingAndGoing)->Unit(benchmark::kMicrosecond);

}
