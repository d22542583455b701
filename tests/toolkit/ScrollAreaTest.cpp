/*
 * Scrolls a list with simulated fingers and checks its offset, its scroll bar and the rests it
 * reports. While a finger holds the list, each frame moves the content after it; after the release
 * the clock drives the fling or the return from beyond an end. Tests therefore use frames for
 * dragging and clock steps for what follows. The offset is 0 at the start and grows negative
 * towards the end, while the clip rectangle shows the same distance as a positive number.
 */
#include "GameTest.h"

#include "runtime/display/Picture.h"
#include "toolkit/IOSScrollArea.h"

namespace game {
namespace {

// The time between two steps of a fling or a return. A clock step of one less must leave the
// content where it is.
constexpr double tick = 62.5;

/** A list that is taller than its window, and a finger on it. */
class ScrollArea : public GameTest, public Object {
public:
    void onRest() { ++rests; }
    void keep(TouchEvent& touch) { touch.stop(); }

protected:
    ScrollArea()
    {
        app.stage->add(content);
        app.stage->add(area);
        area->callBack = handler(this, &ScrollArea::onRest);
        // A window of 250 on a content of 1000 lets the offset run from 0 to 250 - 1000 = -750,
        // the end that the tests below expect.
        setUp(IOSScrollArea::VERTICAL, { 300, 250 }, { 300, 1000 });
    }

    void setUp(int type, Point window, Point size)
    {
        area->setWidth(window.x);
        area->setHeight(window.y);
        area->setType(type);
        area->setItem(content);
        area->IOSScrollInit();
        area->setItemSize(0, 0, size.x, size.y);
    }

    /** Ends with the frame in which the content follows the finger. */
    void drag(double y)
    {
        finger.move({ 100, y });
        frame();
    }
    void frame() { app.onFrame(); }
    double shownFrom() const { return content->clipRectangle->y; }
    // The cast throws if the stage's second child is something else, so the place of the vertical
    // bar among the children matters. With both directions on, the horizontal one follows at 2.
    IOSScrollThumb& thumb() const { return dynamic_cast<IOSScrollThumb&>(*app.stage->childAt(1)); }

    Ref<Bitmap> content = make<Bitmap>(make<Picture>(300, 1000));
    Ref<IOSScrollArea> area = make<IOSScrollArea>();
    int rests = 0;
};

TEST_F(ScrollArea, restsAfterATap)
{
    finger.tap({ 100, 100 });
    app.clock.step(tick - 1);
    EXPECT_EQ(rests, 0);
    app.clock.step(500);
    EXPECT_EQ(rests, 1);
    EXPECT_EQ(area->itemScrolY(), 0);
}

TEST_F(ScrollArea, followsTheFingerOntoSomethingThatKeepsTouches)
{
    const auto bar = make<Sprite>();
    bar->add(make<Bitmap>(make<Picture>(300, 100)));
    bar->y = 400;
    // Moves and releases over the bar are stopped there, yet the list must still get them, since
    // the press began on it.
    for (auto* signal : { &bar->onMove, &bar->onRelease })
        signal->add(handler(this, &ScrollArea::keep));
    app.stage->add(bar);
    finger.press({ 100, 100 });
    drag(450);
    // From 100 to 450 is 350 beyond the start; the first frame follows the finger fully, and
    // resistance sets in with the next one.
    EXPECT_EQ(area->itemScrolY(), 350);
    finger.release({ 100, 450 });
    app.clock.step(3000);
    EXPECT_EQ(rests, 1);
    EXPECT_EQ(area->itemScrolY(), 0);
}

TEST_F(ScrollArea, followsTheFingerAndRunsOn)
{
    finger.press({ 100, 200 });
    drag(100);
    EXPECT_EQ(shownFrom(), 100);
    drag(94);
    drag(84);
    finger.release({ 100, 84 });
    double before = area->itemScrolY();
    // The last two drags were 6 and 10, 8 on average. The first step is 8 - 2.208 = 5.792 and each
    // further one is 2.208 shorter, until the fourth would go 0.832 backwards; with that one the
    // list rests.
    for (const double way : { 5.792, 3.584, 1.376, -0.832 }) {
        EXPECT_EQ(rests, 0);
        app.clock.step(tick - 1);
        EXPECT_EQ(thumb().alpha, 0.5);
        app.clock.step(1);
        EXPECT_NEAR(before - area->itemScrolY(), way, 1e-9);
        before = area->itemScrolY();
    }
    EXPECT_EQ(rests, 1);
    app.clock.step(1000);
    EXPECT_EQ(area->itemScrolY(), before);
    EXPECT_EQ(shownFrom(), -before);
}

TEST_F(ScrollArea, staysWhereASlowFingerLeavesIt)
{
    finger.press({ 100, 200 });
    drag(100);
    drag(98);
    drag(96);
    finger.release({ 100, 96 });
    app.clock.step(1000);
    // Drags of 2 are less than the 2.208 that a step loses, so there is no fling and the list
    // stays at 96 - 200 = -104.
    EXPECT_EQ(area->itemScrolY(), -104);
    EXPECT_EQ(rests, 1);
}

TEST_F(ScrollArea, resistsBeyondItsStartAndSpringsBack)
{
    finger.press({ 100, 100 });
    finger.move({ 100, 190 });
    // Beyond the start each frame gives the finger's 90 less half the previous offset: 90 - 45 =
    // 45, 90 - 22.5 = 67.5, 90 - 33.75 = 56.25.
    for (const double offset : { 90.0, 45.0, 67.5, 56.25 }) {
        frame();
        EXPECT_EQ(area->itemScrolY(), offset);
    }
    // The swinging offsets close in on 60, where 90 - 60 / 2 = 60. Sixty frames bring them near
    // enough for the tolerance below, which counts from there.
    for (int i = 0; i < 60; ++i)
        frame();
    finger.release({ 100, 190 });
    app.clock.step(tick);
    EXPECT_NEAR(area->itemScrolY(), 45.28, 1e-9);
    EXPECT_EQ(rests, 0);
    app.clock.step(tick);
    // The second step would not stop short of the start, so it lands on exactly 0 and the rest is
    // told at once.
    EXPECT_EQ(area->itemScrolY(), 0);
    EXPECT_EQ(rests, 1);
}

TEST_F(ScrollArea, flingsComeBackFromBeyondBothEnds)
{
    // The first row drags from -700 by twice -20 to -740, and the fling has to carry it on to the
    // end at -750. The second row mirrors this at the start, from -50 to -10.
    for (const auto& [from, way, end] : { std::tuple(-700, -200, -750), { -50, 200, 0 } }) {
        area->setItemScrolY(from);
        finger.press({ 100, 125 });
        drag(125 + way / 10);
        drag(125 + way / 5);
        finger.release({ 100, 125.0 + way / 5 });
        double furthest = 0;
        for (int i = 0; i < 40; ++i) {
            app.clock.step(tick);
            furthest = std::max(furthest, std::abs(area->itemScrolY() - end));
        }
        EXPECT_EQ(area->itemScrolY(), end);
        EXPECT_GT(furthest, 0);
    }
    EXPECT_EQ(rests, 2);
}

TEST_F(ScrollArea, comesBackToTheEndBeyondWhichAFingerHasRested)
{
    for (const auto& [from, to, end] : { std::tuple(10.0, 240.0, 0.0), { 240.0, 10.0, -750.0 } }) {
        area->setItemScrolY(end);
        finger.press({ 100, from });
        drag(to);
        for (int rest = 0; rest < 3; ++rest) // the content swings around its place until it rests too
            frame();
        finger.release({ 100, to });
        for (int i = 0; i < 40; ++i) {
            app.clock.step(tick);
            // On its way back the content may not cross the end and show up on the inner side, not
            // even for one step.
            EXPECT_TRUE(end == 0 ? area->itemScrolY() >= 0 : area->itemScrolY() <= end);
        }
        EXPECT_EQ(area->itemScrolY(), end);
    }
}

TEST_F(ScrollArea, stopsAFlingWhereverItsParentIsPressed)
{
    finger.press({ 100, 200 });
    drag(150);
    drag(100);
    finger.release({ 100, 100 });
    app.clock.step(tick);
    const double there = area->itemScrolY();
    // This press lies below the window of 250, yet it stops the fling, and the drag that follows
    // it does not scroll. A fling stopped this way reports no rest.
    finger.press({ 100, 400 });
    drag(300);
    finger.release({ 100, 300 });
    app.clock.step(1000);
    EXPECT_EQ(area->itemScrolY(), there);
    EXPECT_EQ(rests, 0);
}

TEST_F(ScrollArea, isNeverLeftBeyondItsEnd)
{
    area->setItemScrolY(-750);
    finger.press({ 100, 200 });
    drag(50);
    finger.release({ 100, 50 });
    // The tap outside the list interrupts the way back from beyond the end; the list must still
    // arrive at -750.
    finger.tap({ 100, 400 });
    app.clock.step(1000);
    EXPECT_EQ(area->itemScrolY(), -750);
}

TEST_F(ScrollArea, restsWhereAnotherListBeginsThatComesWhileItMoves)
{
    // The rows are a return from beyond the start, a return from beyond the end, and a fling in
    // the middle, from -200 to -400 and on.
    for (const auto& [from, to, start] :
        { std::tuple(10.0, 210.0, 0.0), { 240.0, 40.0, -750.0 }, { 240.0, 40.0, -200.0 } }) {
        area->setItemScrolY(start);
        finger.press({ 100, from });
        drag((from + to) / 2);
        drag(to);
        finger.release({ 100, to });
        app.clock.step(3 * tick);
        EXPECT_NE(area->itemScrolY(), start);
        // A new size with no finger down means a new list: the offset becomes 0 and the movement
        // under way must not go on.
        area->setItemSize(0, 0, 300, 1000);
        app.clock.step(1000);
        EXPECT_EQ(area->itemScrolY(), 0);
    }
}

TEST_F(ScrollArea, holdsAListThatChangesUnderTheFinger)
{
    // The finger has brought the list to -702. A height of 1000 leaves it there, 400 allows no
    // more than 250 - 400 = -150, and 250 fits the window and leaves no way at all.
    for (const auto& [height, place] : { std::pair(1000, -702.0), { 400, -150.0 }, { 250, 0.0 } }) {
        area->setItemSize(0, 0, 300, 1000);
        area->setItemScrolY(-700);
        finger.press({ 100, 125 });
        drag(124);
        drag(123);
        area->setItemSize(0, 0, 300, height);
        frame();
        EXPECT_EQ(area->itemScrolY(), place) << height;
        finger.release({ 100, 123 });
        app.clock.step(1000);
        EXPECT_EQ(area->itemScrolY(), place) << height;
    }
}

TEST_F(ScrollArea, isScrolledByNothingElseWhileAFingerHoldsIt)
{
    area->setItemScrolY(-400);
    finger.press({ 100, 125 });
    drag(124);
    drag(123);
    // Both calls are ignored while the finger is down, and the frames and the release afterwards
    // must not catch up on them either.
    area->setItemScrolY(-100);
    EXPECT_EQ(shownFrom(), 402);
    area->setScrollRect(0, -750, true);
    EXPECT_EQ(shownFrom(), 402);
    frame();
    finger.release({ 100, 123 });
    app.clock.step(1000);
    EXPECT_EQ(shownFrom(), 402);
}

TEST_F(ScrollArea, followsOneFingerOnly)
{
    Finger other(app.stage, 1);
    finger.press({ 100, 200 });
    other.press({ 50, 50 });
    other.move({ 50, 240 });
    drag(150);
    other.release({ 50, 240 });
    drag(100);
    // The second finger went down by 190; the offset comes from the first alone, 100 - 200.
    EXPECT_EQ(area->itemScrolY(), -100);
}

TEST_F(ScrollArea, scrollsBothWays)
{
    setUp(IOSScrollArea::VERTICAL | IOSScrollArea::HORIZONTAL, { 200, 100 }, { 300, 1000 });
    finger.press({ 100, 80 });
    finger.move({ 70, 40 });
    frame();
    EXPECT_EQ(*content->clipRectangle, (Rectangle { 30, 40, 200, 100 }));
    const auto below = app.stage->childAt(2)->outerBounds();
    // The bar is 200 * 200 / 300 = 133.33 long on a track of 196, which leaves 2 free at either
    // end. The content is 30 of its 100 along, hence 0.3 of the remaining track.
    EXPECT_NEAR(below.x, 2 + (196 - 133.33) * 0.3, 0.01);
    EXPECT_NEAR(below.width, 133.33, 0.01);
    EXPECT_NEAR(below.y + below.height, 98, 0.01);
    finger.release({ 70, 40 });
    app.clock.step(3000);
    // One release ends in two rests when both directions scroll.
    EXPECT_EQ(rests, 2);
    EXPECT_THROW(area->setType(0), Error);
    EXPECT_THROW(area->setType(4), Error);
}

TEST_F(ScrollArea, showsHowFarItIsScrolled)
{
    EXPECT_EQ(thumb().alpha, 0);
    EXPECT_NEAR(thumb().height(), 62.5, 0.01);
    area->setItemScrolY(-750);
    EXPECT_EQ(thumb().alpha, 0.5);
    EXPECT_NEAR(thumb().y + thumb().height(), 248, 0.01);
    area->setItemScrolY(-770);
    // The bar is 250 * 250 / 1000 = 62.5 high within the list; 20 beyond the end shorten it by 14.
    EXPECT_NEAR(thumb().height(), 48.5, 0.01);
    app.clock.step(13 * 4);
    EXPECT_EQ(thumb().alpha, 0);

    area->setScrollRect(0, -400, true);
    EXPECT_EQ(shownFrom(), 400);
    // setScrollRect moves the content without lighting up the bar, unlike setItemScrolY above.
    EXPECT_EQ(thumb().alpha, 0);

    setUp(IOSScrollArea::VERTICAL, { 300, 100 }, { 300, 1000 });
    // The proportion would give 100 * 100 / 1000 = 10, so 35 is the least height.
    EXPECT_NEAR(thumb().height(), 35, 0.01);
}

TEST_F(ScrollArea, findsItsContentByName)
{
    EXPECT_THROW(area->setItem("list"), Error);
    EXPECT_NO_THROW(area->setItem(nullptr));
    area->release();
    finger.press({ 100, 200 });
    drag(100);
    // After its release the area no longer reacts to the finger.
    EXPECT_EQ(shownFrom(), 0);
    EXPECT_NO_THROW(make<IOSScrollArea>()->release());
}

}
}
