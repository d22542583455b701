/*
 * Presses, moves and lifts simulated fingers and compares what sprites on the GPU stage have
 * heard, written as short strings. The fixture lays a small city over a large ground, both inside
 * a map, so a touch on one of them climbs to the map but does not reach the other. Listeners
 * collect text until takeHeard() empties it, so a check covers what came since the last take.
 */
#include "runtime/core/App.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Quad.h"
#include "runtime/gpu/Stage.h"
#include "runtime/input/Finger.h"

#include <gtest/gtest.h>

using namespace rt;

namespace {

/** Records touches: phase, position, and movement since the last one. */
class Listener : public gpu::Sprite {
public:
    Listener() { onTouch.add(handler(this, &Listener::hear)); }

    void hear(gpu::TouchEvent& event)
    {
        // "m17+-3" is a move to x = 17 from x = 20; y is left out. The letters must follow the
        // order of the phases, and the bar closes one event, which may hold several fingers.
        for (const auto& touch : event.touches)
            heard += std::string(1, "bmse"[int(touch.phase)]) + std::to_string(int(touch.at.x)) + "+"
                + std::to_string(int(touch.at.x - touch.before.x)) + " ";
        heard += "| ";
        if (stops)
            event.stop();
    }
    std::string takeHeard() { return std::exchange(heard, {}); }

    std::string heard;
    bool stops = false;
};

class GpuTouch : public testing::Test {
protected:
    GpuTouch()
    {
        map->add(city);
        city->add(make<gpu::Quad>(10, 10));
        ground->add(make<gpu::Quad>(100, 100));
        // Goes in at place 0, under the city that was added before it, or the ground would take
        // the city's touches.
        map->addAt(ground, 0);
        app.gpuStage->add(map);
    }

    App app { 1 };
    Finger finger { app.stage };
    Finger second { app.stage, 1 };
    Ref<Listener> map = make<Listener>(), ground = make<Listener>(), city = make<Listener>();
};

TEST_F(GpuTouch, risesFromWhatItCameDownOn)
{
    city->x = 50;
    finger.press({ 55, 5 });
    finger.release({ 58, 5 });
    EXPECT_EQ(city->takeHeard(), "b55+0 | m58+3 | e58+0 | ");
    EXPECT_EQ(map->takeHeard(), "b55+0 | m58+3 | e58+0 | ");
    EXPECT_EQ(ground->takeHeard(), "");

    city->touchable = false;
    // The target is chosen at the press: the city is touchable again before the release, yet the
    // ground gets the end.
    finger.press({ 55, 5 });
    city->touchable = true;
    finger.release({ 55, 5 });
    EXPECT_EQ(city->takeHeard(), "");
    EXPECT_EQ(ground->takeHeard(), "b55+0 | e55+0 | ");

    city->stops = true;
    map->takeHeard();
    finger.tap({ 55, 5 });
    EXPECT_EQ(map->takeHeard(), "");
}

TEST_F(GpuTouch, endsForTheOthersWhenItsTargetHasGone)
{
    finger.press({ 5, 5 });
    map->takeHeard();
    map->remove(*city);
    // Drops the fixture's own reference too, so the stage cannot count on this holder to keep the
    // target alive until the release.
    city = nullptr;
    app.step(67);
    finger.release({ 5, 5 });
    EXPECT_EQ(map->takeHeard(), "e5+0 | ");
}

TEST_F(GpuTouch, movesAreToldOnceAFrameForAllFingers)
{
    finger.press({ 20, 20 });
    second.press({ 40, 20 });
    map->takeHeard();
    // Three moves of each finger wait for the step and then come as one event with the whole way:
    // 17 - 20 = -3 and 43 - 40 = 3.
    for (const double step : { 1, 2, 3 }) {
        finger.move({ 20 - step, 20 });
        second.move({ 40 + step, 20 });
    }
    EXPECT_EQ(map->takeHeard(), "");
    app.step(67);
    EXPECT_EQ(map->takeHeard(), "m17+-3 m43+3 | ");
    app.step(67);
    EXPECT_EQ(map->takeHeard(), "");
    second.release({ 45, 20 });
    EXPECT_EQ(map->takeHeard(), "s17+0 e45+2 | ");
    finger.release({ 17, 20 });
    EXPECT_EQ(map->takeHeard(), "e17+0 | ");
}

/** Is in the display tree, and can stop touches. */
class Panel : public Sprite {
public:
    Panel()
    {
        add(make<Bitmap>(make<Picture>(30, 30)));
        for (auto* signal : { &onPress, &onMove, &onRelease })
            signal->add(handler(this, &Panel::hear));
    }
    void hear(TouchEvent& event)
    {
        if (keeps)
            event.stop();
    }
    bool keeps = true;
};

TEST_F(GpuTouch, comesFromAboveUnlessItIsStoppedThere)
{
    const auto panel = make<Panel>();
    app.stage->add(panel);
    finger.tap({ 20, 20 });
    // The panel covers 30 x 30 and stops this press, so the move and release outside it stay
    // unheard as well.
    finger.press({ 20, 20 });
    finger.move({ 50, 50 });
    app.step(67);
    finger.release({ 50, 50 });
    EXPECT_EQ(map->takeHeard(), "");

    panel->keeps = false;
    finger.tap({ 20, 20 });
    EXPECT_EQ(map->takeHeard(), "b20+0 | e20+0 | ");

    panel->keeps = true;
    finger.press({ 50, 50 });
    finger.move({ 20, 20 });
    finger.release({ 20, 20 });
    EXPECT_EQ(map->takeHeard(), "b50+0 | m20+-30 | e20+0 | ") << "it began here";
}

/** Has its own hit test. */
class Circle final : public Listener {
public:
    Node* touched(Point) override
    {
        // Asks the stage for the position, because the test sets scaleX to 0 and no local x can be
        // worked out from that. (72, 72) is 2.8 from the centre and hits, (75, 75) is 7.1 away and
        // misses.
        return std::hypot(stage->lastTouch.x - 70, stage->lastTouch.y - 70) < 5 ? this : nullptr;
    }
    gpu::Stage* stage = nullptr;
};

TEST_F(GpuTouch, objectsDecideForThemselvesWhatTheyTake)
{
    const auto circle = make<Circle>();
    circle->stage = app.gpuStage.get();
    circle->scaleX = 0;
    map->add(circle);
    finger.tap({ 72, 72 });
    EXPECT_EQ(circle->takeHeard(), "b72+0 | e72+0 | ");
    finger.tap({ 75, 75 });
    EXPECT_EQ(circle->takeHeard(), "");
}

TEST_F(GpuTouch, pointsFindTheirWayThroughTheTree)
{
    map->x = 10;
    map->scaleX = map->scaleY = 2;
    city->x = 5;
    city->pivotX = 1;
    city->rotation = std::numbers::pi / 2;
    // The pivot turns (3, 0) into (2, 0), the quarter turn makes it (0, 2), x = 5 moves it to (5,
    // 2), and the map doubles that and adds 10 across: (20, 4).
    const auto at = city->toStage({ 3, 0 });
    EXPECT_NEAR(at.x, 20, 1e-9);
    EXPECT_NEAR(at.y, 4, 1e-9);
    EXPECT_NEAR(city->toLocal({ 20, 4 }).x, 3, 1e-9);
    EXPECT_NEAR(city->placementIn(*map).apply(Point { 3, 0 }).y, 2, 1e-9);
    EXPECT_NEAR(city->width(), 10, 1e-9);
    city->skewX = std::numbers::pi / 4;
    EXPECT_NEAR(city->toStage({ 1, 1 }).x, 20 - std::numbers::sqrt2, 1e-9);
}

}
