/*
 * Times two services: a pass over the registered frame functions, and the evaluation of a formula
 * given as text.
 */
#include "services/Arithmetic.h"
#include "services/EnterFrame.h"

#include <benchmark/benchmark.h>

using namespace game;

namespace {

// Does next to nothing when called, so that the measured time is that of the pass itself.
class Counter : public Object {
public:
    void count() { ++calls; }
    int calls = 0;
};

void framePassOver500Functions(benchmark::State& state)
{
    App app(1);
    const auto counter = make<Counter>();
    for (int i = 0; i < 500; ++i)
        EnterFrame::getInstance().addFrameFun(handler(counter.get(), &Counter::count));
    for (auto _ : state)
        app.onFrame();
}
BENCHMARK(framePassOver500Functions)->Unit(benchmark::kMicrosecond);

void costFormula(benchmark::State& state)
{
    // The formula mixes brackets, a power, a comparison and two kinds of division; the escaped
    // backslash reaches the service as a single one.
    for (auto _ : state)
        benchmark::DoNotOptimize(Arithmetic::getStrResult("(100 + 12 * 20) * 1.5 ^ 3 > 500 \\ 2 + (40 - 6) / 4"));
}
BENCHMARK(costFormula);

}
