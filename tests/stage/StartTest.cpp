/*
 * Checks how the engine starts and stops, and how its camera, scale, special displays and touch
 * events behave while it runs. Starting takes setGpuParam() and then BasePlayerOverWriteParam(),
 * whose handler is called in a later frame. Release() ends the run, after which the engine can be
 * started again. A small counting object receives the callbacks of both the start and the touches.
 */
#include "EngineTest.h"

#include "runtime/gpu/Sprite.h"
#include "runtime/input/Finger.h"
#include "runtime/system/Window.h"
#include "stage/display/BMouseEvent.h"

namespace game {
namespace {

class Caller final : public Object {
public:
    void called() { ++calls; }

    int calls = 0;
};

TEST(EngineStart, callsBackOnceInTheFirstFrameThatCanBeSeen)
{
    App app(1);
    app.setFrameRate(20);
    app.window = make<Window>("Test", 960, 640, app.stage);
    const auto caller = make<Caller>();
    const auto engine = make<BasePlayer>();
    EXPECT_FALSE(engine->getPlayerRunning());
    engine->setGpuParam(app.stage, "baseline", { 960, 640 }, { 1, 1 });
    engine->BasePlayerOverWriteParam(app.stage, { 960, 640 }, { 1, 1 }, handler(caller.get(), &Caller::called));
    // The engine counts as running straight after the call, before the handler has been told.
    EXPECT_TRUE(engine->getPlayerRunning());
    // At 20 frames a second a frame takes 50 ms, so 49 ms are just too few. The 500 ms after it
    // cover about ten frames and must still bring only one call.
    app.step(49);
    EXPECT_EQ(caller->calls, 0);
    app.step(500);
    EXPECT_EQ(caller->calls, 1);

    engine->Release();
    EXPECT_FALSE(engine->getPlayerRunning());
    // A second release in a row must do no harm.
    engine->Release();
    app.step(100);
    engine->BasePlayerOverWriteParam(app.stage, { 960, 640 }, { 1, 1 }, handler(caller.get(), &Caller::called));
    app.step(100);
    EXPECT_EQ(caller->calls, 2) << "it can start anew";
}

TEST_F(EngineTest, theCameraMovesTheWorld)
{
    engine.setCameraLens(0, 0, 960, 640);
    // The lens moves to the right and down, so the world moves by the same amount the other way.
    engine.setCameraLens(100, 50);
    EXPECT_EQ(engine.getPlayerPos(), (Point { -100, -50 }));
    EXPECT_EQ(BSingleton::getInstance().viewPointer->getCoord(), Coord(-100, -50));
    engine.reset();
    EXPECT_EQ(engine.getPlayerPos(), (Point { 0, 0 }));
}

TEST_F(EngineTest, theCameraMovesInTheWorldsUnitsOnAStretchedStage)
{
    engine.Release();
    // The world's 960 x 640 fill this viewport at the scales 2 and 1.5.
    engine.setGpuParam(app.stage, "baseline", { 1920, 960 }, { 2, 1.5 });
    engine.BasePlayerOverWriteParam(app.stage, { 960, 640 });
    engine.setCameraLens(100, 50);
    auto& view = *BSingleton::getInstance().viewPointer;
    // The screen's corner must meet the world at the lens's corner. If the lens were counted in
    // pixels of the screen, the result would be 100 / 2 and 50 / 1.5 instead.
    view.hitTest({ 0, 0 });
    EXPECT_EQ(view.getLocalPoint(), (Point { 100, 50 })) << "the lens's corner lies in the screen's";
}

TEST_F(EngineTest, objectsFitTheScreenByItsTighterSide)
{
    // The scale is the smaller of width / 1136 and height / 640. Halving either side alone gives
    // 0.5.
    const std::pair<Point, double> screens[] { { { 1136, 640 }, 1 }, { { 568, 640 }, 0.5 }, { { 1136, 320 }, 0.5 } };
    for (const auto& [size, scale] : screens) {
        engine.setGameUISize(size.x, size.y);
        EXPECT_EQ(engine.getObjectEqualScale(), scale);
    }
}

TEST_F(EngineTest, specialDisplaysShowWhileTheEngineRuns)
{
    const auto first = make<gpu::Sprite>(), second = make<gpu::Sprite>();
    engine.addSpecialDisplay("map", first, first, 100000000);
    frames(1);
    EXPECT_TRUE(first->parent());
    // Using the same name again replaces the former display, which leaves the stage.
    engine.addSpecialDisplay("map", second, second, 100000000);
    frames(1);
    EXPECT_FALSE(first->parent());
    EXPECT_TRUE(second->parent());
    engine.removeSpecialDisplay("map");
    // Removing a name that is no longer there is allowed.
    engine.removeSpecialDisplay("map");
    EXPECT_FALSE(second->parent());

    engine.Release();
    engine.addSpecialDisplay("map", first, first, 0);
    frames(1);
    EXPECT_FALSE(first->parent());
}

TEST_F(EngineTest, hearsOfTouchesThatNothingElseTakes)
{
    const auto caller = make<Caller>();
    Finger finger(app.stage);
    // Kept in a variable because the same handler has to be passed again to remove it.
    const auto listener = handler(caller.get(), &Caller::called);
    engine.playerAddEvent(BMouseEvent::CLICK, listener);
    finger.tap({ 100, 100 });
    EXPECT_EQ(caller->calls, 1);
    engine.playerRemoveEvent(BMouseEvent::CLICK, listener);
    finger.tap({ 100, 100 });
    EXPECT_EQ(caller->calls, 1);
}

}
}
