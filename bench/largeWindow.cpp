/*
 * Times opening module screens, dragging a finger in them and redrawing the display tree, for two
 * window sizes. The module benchmarks take the window height as their argument, enter the game in
 * such a window and open the module once untimed, so that the loop measures a repeated opening or
 * a drag in an open screen. The last benchmark needs no game and times only clearing a picture and
 * handing over its pixels.
 */
#include "PlayedGame.h"
#include "runtime/gpu/Pixels.h"

// Screens in a window of 1920 x 1080, where pictures keep fine pixels, beside the same screens at 960 x 640.

namespace game {

namespace {

// The height 640 needs a case of its own, as the 16:9 formula would make it 1137 wide instead of
// 960; 1080 gives 1080 * 16 / 9 = 1920.
void enterInWindow(PlayedGame& game, std::int64_t height)
{
    game.eyes.window = make<Window>("Benchmark", height == 640 ? 960 : height * 16 / 9, height, game.app.stage);
    game.entersAs();
}

void openAndWait(PlayedGame& game, const char* module)
{
    game.open(module);
    game.app.step(500);
}

void drawTree(const Stage& stage, Picture& tree)
{
    // The picture is reused from frame to frame, so without this the last frame would stay beneath
    // the new one.
    tree.fill({ 0, 0, double(tree.width), double(tree.height) }, 0);
    Canvas(tree, { .a = stage.density(), .d = stage.density() }).draw(stage);
}

void opensInWindow(benchmark::State& state, const char* module)
{
    PlayedGame game;
    enterInWindow(game, state.range());
    openAndWait(game, module);
    for (auto _ : state) {
        // Hiding counts towards the measured time; without it the module would still be open from
        // the round before.
        View::getInstance().hideUi(module);
        openAndWait(game, module);
    }
}

/** One frame of the display tree while a finger drags, without the GPU's part. */
void scrollsInWindow(benchmark::State& state, const char* module)
{
    PlayedGame game;
    enterInWindow(game, state.range());
    openAndWait(game, module);
    const auto& stage = *game.app.stage;
    Picture tree(stage.stageWidth(), stage.stageHeight());
    drawTree(stage, tree);
    Point finger { 600, 450 };
    game.finger.press(finger);
    for (auto _ : state) {
        finger.y -= 7;
        game.finger.move(finger);
        game.app.step(67);
        drawTree(stage, tree);
    }
}

void inBothWindows(benchmark::internal::Benchmark* measure)
{
    // The fixed count also bounds the drag of scrollsInWindow: 20 moves of 7 take the finger from
    // y = 450 to 310, still inside both windows.
    measure->Arg(640)->Arg(1080)->Iterations(20)->Unit(benchmark::kMillisecond);
}

BENCHMARK_CAPTURE(opensInWindow, generals, ModuleName::genList)->Apply(inBothWindows);
BENCHMARK_CAPTURE(opensInWindow, shop, ModuleName::shop)->Apply(inBothWindows);
BENCHMARK_CAPTURE(opensInWindow, honours, ModuleName::Honour)->Apply(inBothWindows);
BENCHMARK_CAPTURE(opensInWindow, arena, ModuleName::arena)->Apply(inBothWindows);
BENCHMARK_CAPTURE(opensInWindow, lottery, ModuleName::drawLottery)->Apply(inBothWindows);
BENCHMARK_CAPTURE(opensInWindow, map, ModuleName::map)->Apply(inBothWindows);
BENCHMARK_CAPTURE(scrollsInWindow, generals, ModuleName::genList)->Apply(inBothWindows);
BENCHMARK_CAPTURE(scrollsInWindow, shop, ModuleName::shop)->Apply(inBothWindows);
BENCHMARK_CAPTURE(scrollsInWindow, honours, ModuleName::Honour)->Apply(inBothWindows);

/** What every redraw of the display tree costs beside the drawing itself. */
void preparesTheTreeForTheGpu(benchmark::State& state)
{
    const App app;
    Picture tree(1440, 960);
    const auto pixels = make<gpu::StoredPixels>(tree);
    for (auto _ : state) {
        tree.fill({ 0, 0, 1440, 960 }, 0);
        pixels->replace(tree);
    }
}
BENCHMARK(preparesTheTreeForTheGpu)->Unit(benchmark::kMillisecond);

}

}
