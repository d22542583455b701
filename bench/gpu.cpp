#include "runtime/core/App.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Image.h"
#include "runtime/gpu/Painter.h"
#include "runtime/gpu/Stage.h"
#include "runtime/system/Window.h"

#include <benchmark/benchmark.h>

using namespace rt;

namespace {

/** 1,000 sprites of one atlas, each in a holder of its own as fighters are. */
void fillStage(gpu::Stage& stage)
{
    const auto atlas = make<gpu::Texture>(Picture(256, 256, true, 0xC0804020));
    for (int i = 0; i < 1000; ++i) {
        const auto holder = make<gpu::Sprite>();
        holder->x = i % 40 * 24;
        holder->y = i / 40 * 25;
        holder->rotation = i * 0.01;
        holder->add(make<gpu::Image>(atlas->part({ i % 8 * 32., i / 8 % 8 * 32., 32, 32 })));
        stage.add(holder);
    }
}

/** The CPU work for a changed frame, before the driver takes over. */
void collect1000Sprites(benchmark::State& state)
{
    App app(1);
    fillStage(*app.gpuStage);
    std::size_t calls = 0;
    for (auto _ : state) {
        Signature signature;
        app.gpuStage->sign(signature);
        benchmark::DoNotOptimize(signature);
        gpu::Painter painter(960, 640);
        painter.draw(*app.gpuStage);
        calls = painter.drawing.calls.size();
    }
    state.counters["draw calls"] = double(calls);
}
BENCHMARK(collect1000Sprites)->Unit(benchmark::kMicrosecond);

/** A whole frame, drawn by whatever GPU there is; with 0, nothing has changed. */
void frameOf1000Sprites(benchmark::State& state)
{
    App app(1);
    app.window = make<Window>("Benchmark", 960, 640, app.stage);
    fillStage(*app.gpuStage);
    for (auto _ : state) {
        app.gpuStage->x += double(state.range(0));
        app.window->draw();
    }
}
BENCHMARK(frameOf1000Sprites)->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}
