/*
 * Checks which graphics profile the engine picks for a viewport, and that a snapshot draws the
 * view into a given picture. The snapshot depends on the shared view of the engine: while it
 * exists its nodes are drawn, and once it is released the picture is left as it was.
 */
#include "ViewTest.h"

using namespace game;

namespace {

class GpuParameters : public ViewTest { };

TEST_F(GpuParameters, chooseTheProfileThatTheViewportNeeds)
{
    app.stage->resize(1024, 768);
    const auto player = make<BasePlayer>();
    // Before any call the viewport has its own default and doesn't follow the stage, which was
    // just resized to 1024 x 768.
    EXPECT_EQ(player->getGpuViewPort(), (Rectangle { 0, 0, 960, 640 }));
    const struct {
        const char* profile;
        Point viewport;
        // The constrained profile is kept at 1024 x 768. A width of 1136 or a height of 769 is too
        // much for it, and either one alone leads to "baseline".
        const char* used;
    } cases[] = {
        { "baselineConstrained", { 1024, 768 }, "baselineConstrained" },
        { "baselineConstrained", { 1136, 640 }, "baseline" },
        { "baselineConstrained", { 960, 769 }, "baseline" },
        { "baseline", { 960, 640 }, "baseline" },
    };
    for (const auto& [profile, viewport, used] : cases) {
        player->setGpuParam(app.stage, profile, viewport, { 2, 3 });
        EXPECT_EQ(player->getGpuProFile(), used) << viewport.x << " x " << viewport.y;
        EXPECT_EQ(player->getGpuViewPort(), (Rectangle { 0, 0, viewport.x, viewport.y }));
    }
    EXPECT_EQ(player->getViewerScale(), (Point { 2, 3 }));
}

TEST_F(GpuParameters, snapshotShowsTheViewAlone)
{
    const auto& player = *BSingleton::getInstance().player;
    add("node", 0xFF00FF00, 0);
    passFrame();
    Picture picture(20, 20);
    player.drawGpuToBitmapData(picture);
    EXPECT_TRUE(isColor(picture, 5, 5, 0xFF00FF00));
    view->Release();
    EXPECT_FALSE(player.getGpuPointer());
    // Filled with a colour that nothing draws, so that an untouched picture can be told from one
    // that was cleared.
    picture.fill({ 0, 0, 20, 20 }, 0xFF123456);
    player.drawGpuToBitmapData(picture);
    EXPECT_EQ(picture.pixel(5, 5), 0xFF123456) << "without a view, nothing is drawn";
    view->PlayerViewOverWriteParam();
}

}
