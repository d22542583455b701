/*
 * Puts the shell on stages of various sizes and checks the size, scale and GPU profile that it
 * writes into the shared settings. The shell fits the game at once when the stage has the size of
 * the full screen or belongs to a window; otherwise it waits up to 2000 ms for a larger size. A
 * test therefore sets the stage or window up first, then steps the clock and reads the settings.
 * The last test covers a window where no GPU is available.
 */
#include "app/Shell.h"

#include "GameTest.h"

#include "app/ConstInfo.h"
#include "runtime/system/Window.h"
#include "services/OperatorsAPI.h"
#include "stage/BPSingletonClass.h"
#include "support/ApplicationFolder.h"

#include <SDL.h>

namespace game {
namespace {

/** The shell on a stage, just before it would load its files. */
class Fitting : public GameTest {
protected:
    Fitting()
    {
        // These must be set before the shell is added. Any other stage size makes it wait, which
        // is why the tests of other sizes step through the whole delay.
        app.stage->fullScreenWidth = 1920;
        app.stage->fullScreenHeight = 1080;
        app.stage->add(make<Shell>());
    }

    ConstInfo& settings = ConstInfo::getInstance();
};

struct Screen {
    Point size, game, scale;
    const char* profile;
    bool isScaled;
};

class ScreenFitting : public Fitting, public testing::WithParamInterface<Screen> { };

TEST_P(ScreenFitting, keepsTheShapeOfTheScreen)
{
    const auto& [size, game, scale, profile, isScaled] = GetParam();
    app.stage->resize(size.x, size.y);
    app.step(2000);
    EXPECT_EQ(settings.gameSize().x, game.x);
    EXPECT_EQ(settings.gameSize().y, game.y);
    EXPECT_NEAR(settings.gameScale.x, scale.x, 1e-5);
    EXPECT_NEAR(settings.gameScale.y, scale.y, 1e-5);
    // The back buffer is never smaller than the game: a screen of 800 x 480 shows a game of 1066 x
    // 640 and gets a buffer of that larger size.
    EXPECT_EQ(settings.gpuSize.x, std::max(size.x, game.x));
    EXPECT_EQ(settings.gpuSize.y, std::max(size.y, game.y));
    EXPECT_EQ(settings.gpuMode, profile);
    EXPECT_EQ(app.stage->scaleMode == Stage::ScaleMode::showAll, isScaled);
}

// Shapes wider than 3:2 keep the height 640, narrower ones the width 960, and the other side is
// rounded down. For 1280 x 720 the width is 640 * 1280 / 720 = 1137.8, so 1137, and the scales
// 1280 / 1137 and 720 / 640 differ slightly. 1024 x 768 is used as it is, without scaling.
INSTANTIATE_TEST_SUITE_P(Screens, ScreenFitting,
    testing::Values(Screen { { 960, 640 }, { 960, 640 }, { 1, 1 }, "baselineConstrained", false },
        Screen { { 1024, 768 }, { 1024, 768 }, { 1, 1 }, "baselineConstrained", false },
        Screen { { 1136, 640 }, { 1136, 640 }, { 1, 1 }, "baseline", true },
        Screen { { 1280, 720 }, { 1137, 640 }, { 1.12577, 1.125 }, "baseline", true },
        Screen { { 1920, 1080 }, { 1137, 640 }, { 1.68865, 1.6875 }, "baseline", true },
        Screen { { 2048, 1536 }, { 960, 720 }, { 2.13333, 2.13333 }, "baseline", true },
        Screen { { 800, 480 }, { 1066, 640 }, { 0.75047, 0.75 }, "baseline", true },
        Screen { { 1030, 800 }, { 960, 745 }, { 1.07292, 1.07383 }, "baseline", true }),
    [](const auto& info) {
        return std::to_string(int(info.param.size.x)) + "x" + std::to_string(int(info.param.size.y));
    });

TEST_F(Fitting, waitsForTheWholeScreenOnlySoLong)
{
    app.stage->resize(1280, 720);
    app.step(1990);
    EXPECT_EQ(settings.gpuMode, "");
    app.step(10);
    EXPECT_EQ(settings.STAGEW, 1137);
    // The game has been fitted by now, so a late change of the stage no longer alters the buffer.
    app.stage->resize(1920, 1080);
    EXPECT_EQ(settings.gpuSize.x, 1280);
}

TEST_F(Fitting, comesAtOnceOnTheWholeScreen)
{
    app.stage->dotsPerInch = 326;
    app.stage->resize(1920, 1080);
    EXPECT_EQ(settings.gpuSize.x, 1920);
    EXPECT_TRUE(app.stage->highQuality); // 326 / 1.6875 dots for each inch of the design
}

TEST_F(Fitting, knowsDesktops)
{
    OperatorsAPI::getInstance().cfgData = record({ { "Platform", "pc" } });
    app.stage->resize(1024, 768);
    app.step(2000);
    EXPECT_EQ(settings.STAGEW, 1024);
    // The same size gets baselineConstrained on a device that is not a desktop.
    EXPECT_EQ(settings.gpuMode, "baseline");
}

class InAWindow : public GameTest { };

TEST_F(InAWindow, theStageIsFittedAtOnce)
{
    app.window = make<Window>("Test", 1200, 800, app.stage);
    app.stage->add(make<Shell>());
    EXPECT_EQ(ConstInfo::getInstance().gameScale.x, 1.25);
}

/** A screen without a GPU. */
class WithoutGpu : public GameTest {
protected:
    WithoutGpu()
    {
        // The window has to be created under the driver without graphics. The variable is set back
        // at once because it belongs to the process and would affect later tests.
        SDL_setenv("SDL_VIDEODRIVER", "dummy", true);
        app.window = make<Window>("Test", 960, 640, app.stage);
        SDL_setenv("SDL_VIDEODRIVER", "offscreen", true);
        app.stage->add(shell);
    }

    Ref<Shell> shell = make<Shell>();
};

TEST_F(WithoutGpu, theGameSaysSoAndEnds)
{
    EXPECT_TRUE(shell->hasFailed());
    EXPECT_FALSE(shell->children().empty());
    EXPECT_FALSE(BPSingletonClass::getInstance().basePlayer);
    finger.tap({ 480, 320 });
    EXPECT_FALSE(app.window->isOpen());
}

}
}
