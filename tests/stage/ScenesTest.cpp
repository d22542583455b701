/*
 * Checks the scenes with the resources that the build makes: their scale, their extra data, their
 * foreground and the movement of their layers. The tests show a scene under the tag "S", move the
 * camera, the master role or time, and then read the layers. A frame has one play step here, so
 * frame counts can be read as step counts until a test changes the rate. The last test draws the
 * scenes of the table into one picture.
 */
#include "PlayTest.h"

#include "runtime/data/Json.h"
#include "runtime/display/Picture.h"
#include "runtime/system/Window.h"
#include "stage/display/BSingleton.h"
#include "stage/display/PlayerView.h"
#include "stage/scene/LayeredScene.h"
#include "support/ApplicationFolder.h"

namespace game {
namespace {

class Scenes : public PlayTest {
protected:
    LayeredScene& show(int number)
    {
        const auto name = "scene" + std::to_string(number);
        // A tag in use keeps its object, so the former scene has to go first. With the resource
        // loaded by prepare(), createScene() makes the scene at once and getScene() finds it. The
        // reference is good until the scene is cleared, as the next show() does.
        engine.clearScene("S");
        prepare(name);
        engine.createScene("S", name);
        return dynamic_cast<LayeredScene&>(*engine.getScene("S"));
    }

    /** A play step sees the camera of the frame before. */
    void look(double x, double width = 960)
    {
        engine.setCameraLens(x, 0, width);
        frames(2);
    }
};

TEST_F(Scenes, fitTheGame)
{
    // A game no taller than the scene leaves the scale at 1, even if it is wider, as 2880 is
    // against 1440. One pixel more in height turns scaling on, and then the larger ratio counts:
    // max(641 / 640, 2880 / 1440) = 2. View sizes are cut to whole numbers: 2048 * 1.2 = 2457.6
    // becomes 2457.
    const struct {
        int number;
        Point game;
        double scale;
        Point view;
    } cases[] {
        { 1001, { 1024, 640 }, 1, { 2048, 640 } },
        { 1001, { 1024, 768 }, 1.2, { 2457, 768 } },
        { 1002, { 1024, 800 }, 8.0 / 7, { 2194, 800 } },
        { 2018, { 2880, 640 }, 1, { 1440, 640 } },
        { 2018, { 2880, 641 }, 2, { 2880, 1280 } },
    };
    for (const auto& [number, game, scale, view] : cases) {
        engine.setGameUISize(game.x, game.y);
        EXPECT_DOUBLE_EQ(show(number).scaleX, scale);
        EXPECT_DOUBLE_EQ(engine.getSceneScale("S"), scale);
        EXPECT_EQ(engine.getViewSize(), view);
    }
    // The root view keeps the unscaled size, although the last scene has a scale of 2.
    EXPECT_EQ(BSingleton::getInstance().viewPointer->getDisplayRect(), (Rectangle { 0, 0, 1440, 640 }));
}

TEST_F(Scenes, describeThemselvesUntilTheyAreCleared)
{
    show(2003);
    const auto data = engine.getSceneExtrasData("S");
    // Both sides pass through writeJson(), so the spacing of the literal doesn't matter.
    EXPECT_EQ(writeJson(data), writeJson(readJson(R"({ "mainMapWidth": 1920, "mainMapHeight": 640,
        "cameraMoveRect": { "x": 0, "y": 0, "width": 1920, "height": 640 },
        "defaultX": 400, "defaultY": 400, "defaultZ": 0, "safeLineY": 285, "music": "res/music/fuben.jpg" })")));
    engine.clearScene("S");
    // The value is shared with the scene and not a copy, so clearing the scene empties it here as
    // well.
    EXPECT_EQ(data.size(), 0);
}

TEST_F(Scenes, arentMadeWithoutTheirFile)
{
    const ApplicationFolder empty;
    // Another test shows this very scene, so it is the empty folder that keeps it from being made
    // here.
    engine.createScene("S", "scene3000");
    frames(4);
    EXPECT_FALSE(engine.getScene("S"));
}

TEST_F(Scenes, hideTheirForeGround)
{
    // Hiding takes away the front layer and, where backStays is false, the one behind it too; Lev0
    // remains in any case.
    const struct {
        int number;
        const char* back;
        const char* front;
        bool backStays;
    } cases[] { { 2003, "Lev1", "Lev2", true }, { 2011, "Lev1", "Lev2", false },
        { 2012, "Lev1Down", "Lev1Up", false } };
    for (const auto& [number, back, front, backStays] : cases) {
        auto& scene = show(number);
        scene.hideForeGround();
        EXPECT_TRUE(scene.layer("Lev0").visible);
        EXPECT_EQ(scene.layer(back).visible, backStays);
        EXPECT_FALSE(scene.layer(front).visible);
        scene.showForeGround();
        EXPECT_TRUE(scene.layer(back).visible && scene.layer(front).visible);
        EXPECT_EQ(scene.layer(front).alpha, 0.5);
        EXPECT_EQ(scene.layer(front).getWeightiness(), 30000);
    }
}

TEST_F(Scenes, theCloudyOneDriftsPulsesAndSlides)
{
    auto& scene = show(1001);
    frames(1);
    EXPECT_NEAR(scene.layer("Lev3").alpha, 0.454, 0.001);
    EXPECT_EQ(scene.layer("Lev3").blendMode, "screen");
    // With the frame above this makes 2048 steps of one unit. The next step takes Lev20 back to 0
    // and on to -1, while Lev21 stands 2048 further right, so the pair leaves no gap.
    frames(2047);
    EXPECT_EQ(scene.layer("Lev20").coord.x, -2048);
    frames(1);
    EXPECT_EQ(scene.layer("Lev20").coord.x, -1);
    EXPECT_EQ(scene.layer("Lev21").coord.x, 2047);
    // The camera can move by 2048 - 960 = 1088, so it is at its far end and Lev0 has its full
    // shift of 512.
    look(1088);
    EXPECT_EQ(scene.layer("Lev0").coord.x, 512);
    look(0, 2048);
    EXPECT_EQ(scene.layer("Lev0").coord.x, 0) << "the camera has no room to move";
}

TEST_F(Scenes, theDeepOneFollowsTheMasterRole)
{
    auto& scene = show(1003);
    // The same way of the role, from 640 to 355, shifts Lev1 by 25 and Lev2 by 45.
    for (const auto& [y, first, second] : { std::tuple(640, -25, 0), { 355, -50, -45 } }) {
        engine.setMasterRoleCoord(0, y, 0);
        frames(2);
        EXPECT_EQ(scene.layer("Lev1").coord, Coord(0, first));
        EXPECT_EQ(scene.layer("Lev2").coord, Coord(0, second));
    }
}

TEST_F(Scenes, distantPiecesSlideAtTheirOwnRates)
{
    auto& scene = show(1004);
    // Lev1 moves by 100 while the lens goes from 0 to 1088. Lev5 goes from 50 to 250 by 661 and is
    // back at 0 from 662, so both sides of that edge are checked.
    const struct {
        const char* piece;
        double lensX;
        Point place;
    } cases[] { { "Lev1", 0, { 30.92, 0 } }, { "Lev1", 1088, { 130.92, 0 } }, { "Lev3", 1078, { 370, 0 } },
        { "Lev5", 0, { 50, 0 } }, { "Lev5", 661, { 250, 0 } }, { "Lev5", 662, { 0, 0 } }, { "Lev6", 1008, { 800, 95 } },
        { "Lev7", 1088, { 840, 61 } }, { "Lev9", 544, { 701, 0 } } };
    for (const auto& [piece, lensX, place] : cases) {
        look(lensX);
        EXPECT_NEAR(scene.layer(piece).coord.x, place.x, 0.01) << piece << " at " << lensX;
        EXPECT_EQ(scene.layer(piece).coord.y, place.y) << piece;
    }
}

TEST_F(Scenes, waterAndSmokeRunWithoutEnd)
{
    auto& scene = show(1004);
    EXPECT_FALSE(scene.layer("Lev10").getImageData());
    const struct {
        int step;
        std::string layer;
        const char* key;
    } cases[] { { 1, "Lev10", "pubu11" }, { 2, "Lev10", "pubu12" }, { 3, "Lev11_0", "pubu22" },
        { 5, "Lev17_2", "yanwu21" }, { 6, "Lev17", "yanwu22" }, { 14, "Lev14", "shuiwen11" },
        { 23, "Lev10", "pubu112" }, { 24, "Lev10", "pubu11" } };
    int done = 0;
    for (const auto& [step, layer, key] : cases) {
        // Steps are counted from the start of the scene, so just the difference is run: from step
        // 14 to 23 that is 9 frames.
        frames(step - std::exchange(done, step));
        const auto expected = scene.getImageByTag("S" + layer, key);
        // Without the first condition, two missing pictures would pass as equal.
        EXPECT_TRUE(expected && scene.layer(layer).getImageData() == expected) << key << " on step " << step;
    }
    EXPECT_FALSE(scene.layer("Lev11_0").visible);
    EXPECT_FALSE(scene.getImageByTag("SLev13", "pubu11"));
}

TEST_F(Scenes, theShipSailsWhileTheSceneSways)
{
    auto& scene = show(3000);
    frames(1);
    EXPECT_NEAR(scene.layer("Lev10").coord.x, -2013.7, 1e-6);
    EXPECT_NEAR(scene.layer("Lev11").coord.x, 0.3, 1e-6);
    EXPECT_NEAR(scene.layer("shipShadow").coord.x, 300.1, 1e-6);
    EXPECT_EQ(scene.coord.x, 0);
    // A frame now holds about a hundred steps. At 0.2 a step, 48 frames bring the scene to -960,
    // and 24 more bring it half the way back.
    engine.setScenePlayRate(0.01);
    frames(48);
    EXPECT_NEAR(scene.coord.x, -960, 0.5);
    frames(24);
    EXPECT_NEAR(scene.coord.x, -480, 0.5) << "on its way back";
    frames(120);
    // The 192 fast frames make 19200 steps of 0.1, which is 1920. On the way the ship has been set
    // back once by 2209, so it ends near 11.1.
    EXPECT_NEAR(scene.layer("ship").coord.x, 300.1 + 1920 - 2209, 0.5);
}

TEST_F(Scenes, eachFillsTheScreen)
{
    constexpr int columns = 4, width = 480, height = 320;
    app.window = make<Window>("Test", 960, 640, app.stage);
    Picture sheet(columns * width, 5 * height), empty(960, 640);
    // Drawn before a scene is there, this shows what a bare place looks like; the pixels below are
    // compared with it.
    engine.drawGpuToBitmapData(empty);
    for (int i = 0; const auto& row : sceneTable()) {
        auto& scene = show(row.number);
        frames(row.layers.size()); // lets the layers get sorted
        for (const auto& layer : row.layers)
            EXPECT_TRUE(scene.layer(layer.suffix).getImageData()) << row.number << layer.suffix;
        Picture shot(960, 640);
        engine.drawGpuToBitmapData(shot);
        // Looks near the right edge, at the top, in the middle and at the bottom.
        for (const int y : { 5, 320, 635 })
            EXPECT_NE(shot.pixel(950, y), empty.pixel(950, y)) << row.number << " is bare at " << y;
        // Puts the shot in at half size, four to a row: with i = 5 it goes to column 1 of row 1,
        // at (480, 320).
        sheet.draw(shot, Matrix { 0.5, 0, 0, 0.5, double(i % columns * width), double(i / columns * height) }, {});
        ++i;
    }
    std::filesystem::create_directories("build/pictures");
    EXPECT_TRUE(sheet.savePng("build/pictures/scenes.png"));
}

}
}
