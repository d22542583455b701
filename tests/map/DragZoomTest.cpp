/*
 * Checks how a map follows fingers, flies on after a throw, zooms and glides, by comparing its
 * position and scale frame by frame. `Surface` is the map under test, and its `advanceTime` is
 * called from the gpu stage's frame event, so the tests move the fingers, call `frame` and then
 * look. `standAt` and `settle` let the map come to rest first, because motion left over from an
 * earlier part would add to the next measured step.
 */
#include "GameTest.h"

#include "app/ConstInfo.h"
#include "map/DragZoomSprite.h"
#include "runtime/gpu/Quad.h"
#include "runtime/gpu/Stage.h"

namespace game {

namespace {

class Surface final : public DragZoomSprite {
public:
    Surface()
    {
        // The size is static, so an earlier test may have changed it.
        sceneW = 2048;
        sceneH = 1024;
        add(make<gpu::Quad>(sceneW, sceneH));
        initEvent();
        app().gpuStage->onFrame.add(handler(this, &Surface::advanceTime));
    }
};

/** A scene of 2048 x 1024 behind a screen of 960 x 640. */
class DragAndZoom : public GameTest {
protected:
    DragAndZoom()
    {
        app.gpuStage->add(surface);
        frame();
    }

    void frame() { app.step(1000 / 15.); }
    /** Moves the map to a position away from its edges. */
    void standAt(double x, double y)
    {
        // `moveTo` takes the scene point that is to stand in the middle of the screen. For a place
        // of (-500, -200) that is (980, 520), as 480 - 980 = -500 and 320 - 520 = -200.
        surface->moveTo(Point { 480 - x, 320 - y });
        settle();
        // A finished glide leaves this lock set, so it is cleared before a test uses its fingers.
        surface->isMoveToLock = false;
    }
    /** Returns the number of frames in which the map moved. */
    int settle()
    {
        int moving = 0;
        // Two still frames in a row count as rest, and a frame with movement starts the count
        // again. The limit of 100 moving frames ends the loop for a map that does not stop.
        for (int quiet = 0; quiet < 2 && moving < 100;) { // a throw ends with a frame of rest
            const auto before = place();
            frame();
            quiet = place() == before ? quiet + 1 : 0;
            moving += quiet == 0;
        }
        return moving;
    }
    Point place() const { return { surface->x, surface->y }; }
    // The finger stays down, so the caller has to release it.
    void drag(Finger& one, Point from, Point to)
    {
        one.press(from);
        one.move(to);
        frame();
    }

    Ref<Surface> surface = make<Surface>();
    Finger second { app.stage, 1 };
};

TEST_F(DragAndZoom, followsTheFingerInTheSameFrame)
{
    standAt(-500, -200);
    finger.press({ 400, 300 });
    frame();
    EXPECT_EQ(place(), Point(-500, -200));
    for (const Point to : { Point { 410, 290 }, { 437, 251 }, { 380, 330 } }) {
        finger.move(to);
        frame();
        // The map keeps its distance from the finger: -500 - 400 = -900 and -200 - 300 = -500, so
        // a finger at (410, 290) puts it at (-490, -210).
        EXPECT_EQ(place(), Point(to.x - 900, to.y - 500));
    }
    finger.release({ 380, 330 });
    EXPECT_EQ(place(), Point(-520, -170));
}

TEST_F(DragAndZoom, fliesOnAfterTheLastMoveAndSlowsDown)
{
    // Each step is 0.7 of the one before. To the right the throw starts from the full last move,
    // 50 * 0.7 = 35, but to the left from 30, as 30 * 0.7 = 21.
    const struct {
        double lastMove;
        std::vector<double> steps;
    } throws[] { { -50, { -21, -14.7, -10.29 } }, { 50, { 35, 24.5, 17.15 } } };
    for (const auto& [lastMove, steps] : throws) {
        standAt(-500, -200);
        drag(finger, { 400, 300 }, { 400 + lastMove, 300 });
        finger.release({ 400 + lastMove, 300 });
        for (const double step : steps) {
            const auto before = place();
            frame();
            EXPECT_NEAR(place().x - before.x, step, 1e-9);
            EXPECT_EQ(place().y, before.y);
        }
    }

    standAt(-500, -200);
    drag(finger, { 400, 300 }, { 350, 300 });
    finger.release({ 350, 300 });
    // The ninth step is about 1.21, and a tenth of about 0.85 is no longer made. The nine add up
    // to 70 * (1 - 0.7^9), or about 67.2.
    EXPECT_EQ(settle(), 9);
    EXPECT_NEAR(place().x, -550 - 67.2, 0.1);
}

TEST_F(DragAndZoom, isHeldByATapWhileItFlies)
{
    standAt(-500, -200);
    drag(finger, { 400, 300 }, { 350, 300 });
    finger.release({ 350, 300 });
    frame();
    const auto held = place();
    finger.press({ 200, 200 });
    frame();
    EXPECT_EQ(place(), held);
    finger.release({ 200, 200 });
    frame();
    // The tap only pauses the throw: the step after 21 is 14.7, as if the finger had not been
    // there.
    EXPECT_NEAR(place().x - held.x, -14.7, 1e-9);
}

TEST_F(DragAndZoom, springsBackInsideItsScene)
{
    finger.press({ 300, 300 });
    finger.move({ 390, 300 });
    frame();
    finger.move({ 400, 300 });
    frame();
    // While the finger is down the map may leave its edge; it returns only after the release.
    EXPECT_EQ(place().x, 100);
    finger.release({ 400, 300 });
    settle();
    EXPECT_EQ(place(), Point(0, 0));

    standAt(-1050, -350);
    // This drags the map to (-1150, -450), beyond its limit of (-1088, -384).
    drag(finger, { 300, 300 }, { 200, 200 });
    finger.release({ 200, 200 });
    settle();
    EXPECT_EQ(place(), Point(960 - 2048, 640 - 1024));
}

TEST_F(DragAndZoom, keepsThePointBetweenTwoFingersWhileItZooms)
{
    standAt(-500, -200);
    const auto middle = surface->toLocal({ 450, 300 });
    finger.press({ 400, 300 });
    second.press({ 500, 300 });
    // The first frame with both fingers moved sets the starting distance, 501 - 399 = 102. Half of
    // it is the 51 by which the loop divides, so a `half` of 75 gives a scale of about 1.47.
    finger.move({ 399, 300 });
    second.move({ 501, 300 });
    frame();
    for (const double half : { 75, 100, 51 }) {
        finger.move({ 450 - half, 300 });
        second.move({ 450 + half, 300 });
        frame();
        EXPECT_NEAR(surface->scaleX, half / 51, 1e-9);
        EXPECT_NEAR(surface->toStage(middle).x, 450, 1e-9);
        EXPECT_NEAR(surface->toStage(middle).y, 300, 1e-9);
    }
    finger.move({ 100, 300 });
    second.move({ 800, 300 });
    frame();
    // The fingers are 700 apart, which would give about 6.86, but the scale stops at 3.
    EXPECT_EQ(surface->scaleX, 3);

    second.release({ 800, 300 });
    finger.release({ 100, 300 });
    // After the release each frame halves what the scale has above 1. The last step would be
    // 1.0078125 and goes straight to 1.
    for (const double scale : { 2., 1.5, 1.25, 1.125, 1.0625, 1.03125, 1.015625, 1. }) {
        frame();
        EXPECT_EQ(surface->scaleX, scale);
    }
}

/** Adding or lifting a finger must not move the map. */
TEST_F(DragAndZoom, doesNotJumpWhenOneOfTwoFingersChanges)
{
    standAt(-500, -200);
    drag(finger, { 400, 300 }, { 399, 300 });
    drag(second, { 500, 300 }, { 560, 300 });
    finger.release({ 399, 300 });
    settle();
    const auto before = place();
    second.move({ 563, 301 });
    frame();
    EXPECT_NEAR(place().x - before.x, 3, 1e-9);
    frame();
    EXPECT_NEAR(place().x - before.x, 3, 1e-9);

    // The other finger is put down again, far from where it was.
    const double scale = surface->scaleX;
    // The fingers are now over 460 apart, against 161 when the first was lifted. A starting
    // distance kept from then would make the scale leap, so it has to be taken anew.
    finger.press({ 100, 300 });
    second.move({ 564, 301 });
    frame();
    EXPECT_NEAR(surface->scaleX, scale, 0.01);
}

TEST_F(DragAndZoom, zoomsAroundAThumbThatRests)
{
    standAt(-500, -200);
    finger.press({ 400, 300 });
    second.press({ 480, 300 });
    // The first reach of 100 sets the starting distance, not the 80 at the press, although the
    // thumb has not moved. A reach of 150 then gives 1.5.
    for (const double reach : { 100, 150, 200 }) {
        second.move({ 400 + reach, 300 });
        frame();
        EXPECT_EQ(surface->scaleX, reach / 100);
    }
}

/** Fingers may be put down outside the scene while it is dragged past its edge. */
TEST_F(DragAndZoom, doesNotJumpWhenItIsZoomedBesideTheScene)
{
    drag(finger, { 50, 300 }, { 250, 300 });
    EXPECT_EQ(place().x, 200);
    second.press({ 60, 300 });
    second.move({ 59, 300 });
    frame();
    EXPECT_NEAR(place().x, 200, 1);
}

TEST_F(DragAndZoom, glidesToAPointAndHoldsIt)
{
    // An empty argument starts no glide and sets no lock.
    surface->moveTo({});
    EXPECT_FALSE(surface->isMoveToLock);
    surface->moveTo(Point { 1000, 500 });
    frame();
    // The target is (480 - 1000, 320 - 500) = (-520, -180), and the first frame covers half of the
    // way.
    EXPECT_EQ(place(), Point(-260, -90));
    settle();
    EXPECT_EQ(place(), Point(-520, -180));
    EXPECT_TRUE(surface->isMoveToLock);
    EXPECT_EQ(surface->curCenterX, 520);

    surface->moveTo(Point { 10, 10 });
    settle();
    // Centring (10, 10) would need a place of (470, 310), which lies past the edge, so the map
    // stops at the corner.
    EXPECT_EQ(place(), Point(0, 0));
}

/** On a dense screen a unit of the scene is several pixels wide. */
TEST_F(DragAndZoom, followsTheFingerOnADenseScreen)
{
    auto& settings = ConstInfo::getInstance();
    settings.gameScale = { 2, 2 };
    settings.gpuSize = { 1920, 1280 };
    const auto view = make<gpu::Sprite>();
    view->scaleX = view->scaleY = 2;
    view->add(surface);
    app.gpuStage->add(view);
    standAt(-500, -200);
    EXPECT_EQ(place(), Point(-500, -200));
    // The scene point under the finger is noted before the drag and must still lie under the
    // finger after it, whatever the scale of the parent.
    const auto under = surface->toLocal({ 400, 300 });
    drag(finger, { 400, 300 }, { 460, 340 });
    EXPECT_EQ(surface->toStage(under), Point(460, 340));
}

}

}
