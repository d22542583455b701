/*
 * Drives clips and buttons through simulated time and touches and checks which frame, child or
 * state results. The clip tests share a fixture that owns an app and a clip of five empty frames.
 * They register listeners for frames, let pass() step the app, and compare the current frame with
 * the text that note() has gathered. That clip is never added to the stage, so its progress comes
 * from the app's steps alone. The button test reads one drawn pixel to tell which state shows.
 */
#include "runtime/display/Clip.h"
#include "runtime/core/App.h"
#include "runtime/display/Picture.h"
#include "runtime/display/SimpleButton.h"
#include "runtime/input/Finger.h"

#include <gtest/gtest.h>

using namespace rt;

namespace {

// The app is declared before the clip, so it is made first and destroyed last.
class ClipTest : public testing::Test, public Object {
public:
    void note() { notes += std::to_string(clip->currentFrame()) + " "; }
    void goOn() { clip->gotoAndPlay(1); }

protected:
    // At 15 frames a second, one frame lasts 66.67 ms. The extra millisecond keeps rounding from
    // leaving the last frame just short.
    void pass(int frames) { app.step(frames * 1000.0 / 15 + 1); }

    App app { 1 };
    Ref<Clip> clip = make<Clip>(std::vector<Clip::Frame>(5));
    std::string notes;
};

TEST_F(ClipTest, tellsWhenItReachesAFrameAlsoOutsideTheTree)
{
    for (const int frame : { 1, 3, 5 })
        clip->onReached(frame).add(handler(this, &ClipTest::note));
    EXPECT_EQ(notes, "");
    clip->visible = false;
    clip->play();
    pass(1);
    EXPECT_EQ(notes, "1 ");
    // Frame 1 is told on the first step, before the clip moves on to 2. The next five steps reach
    // 3, 4, 5, 1 and 2, which adds "3 5 1".
    EXPECT_EQ(clip->currentFrame(), 2);
    pass(5);
    EXPECT_EQ(notes, "1 3 5 1 ");
}

TEST_F(ClipTest, stopsAndJumpsWhereAFrameSaysSo)
{
    clip->onReached(3).add(handler(clip.get(), &Clip::stop));
    clip->onReached(4).add(handler(this, &ClipTest::note));
    clip->onReached(5).add(handler(this, &ClipTest::goOn));
    clip->play();
    // Four steps would lead beyond frame 3, but the listener there stops the clip.
    pass(4);
    EXPECT_EQ(clip->currentFrame(), 3);
    clip->play();
    pass(1);
    EXPECT_EQ(clip->currentFrame(), 4);
    pass(1);
    // The listener of frame 5 jumps as soon as the frame is reached, so frame 1 is current after
    // the same step.
    EXPECT_EQ(clip->currentFrame(), 1);
    clip->gotoAndStop(4);
    pass(2);
    EXPECT_EQ(clip->currentFrame(), 4);
    // One 4 comes from playing and one from the jump. Standing on the frame for two more steps
    // adds none.
    EXPECT_EQ(notes, "4 4 ");
}

TEST_F(ClipTest, keepsTheChildrenThatItsFramesShare)
{
    const auto makeClip = [] { return make<Clip>(std::vector<Clip::Frame>(2)); };
    app.classes.add("inner", makeClip);
    const auto row = record({ { "art", "inner" }, { "name", "hand" }, { "x", 5 } });
    const auto moved = record({ { "art", "inner" }, { "name", "hand" }, { "x", 9 } });
    const auto other = record({ { "art", "inner" }, { "name", "eye" } });
    const auto outer = make<Clip>(std::vector<Clip::Frame> {
        { .children = { row } }, { .children = { other, row } }, { .children = { moved } }, {} });
    const auto hand = outer->child("hand");
    hand->x = 7; // set by code, not by the clip
    // Frames 1 and 2 share the same row for the hand, so the object and its x of 7 stay, though
    // the eye now comes before it. Frame 3 has another x for the same name and art, which keeps
    // the object but sets x to 9.
    outer->gotoAndStop(2);
    EXPECT_EQ(outer->child("hand"), hand);
    EXPECT_EQ(hand->x, 7);
    EXPECT_EQ(outer->placeOf(*hand), 2);
    outer->gotoAndStop(3);
    EXPECT_EQ(hand->x, 9);
    EXPECT_FALSE(outer->child("eye"));
    outer->gotoAndStop(4);
    EXPECT_FALSE(outer->child("hand"));
    outer->gotoAndStop(1);
    // Frame 4 dropped the hand, so going back makes a new one with the row's own x.
    EXPECT_NE(outer->child("hand"), hand);
    EXPECT_EQ(outer->child("hand")->x, 5);
}

TEST(SimpleButtonTest, showsHowItIsTouched)
{
    App app(1);
    const auto square = [](std::uint32_t color) { return make<Bitmap>(make<Picture>(10, 10, true, color)); };
    const auto area = square(0);
    area->x = 10;
    constexpr auto up = 0xFF000001, over = 0xFF000002, down = 0xFF000003;
    const auto button = make<SimpleButton>(square(up), square(over), square(down), area);
    app.stage->add(button);
    Finger finger(app.stage);
    // Draws the stage on a new picture each time, so no former state shines through.
    const auto shown = [&] {
        const auto screen = make<Picture>(10, 10);
        screen->draw(*app.stage);
        return screen->pixel(5, 5);
    };
    finger.move({ 5, 5 }); // the button is drawn here, but its hit area is elsewhere
    EXPECT_EQ(shown(), up);
    finger.move({ 15, 5 });
    EXPECT_EQ(shown(), over);
    finger.tap({ 15, 5 });
    EXPECT_EQ(shown(), down); // for a moment
    app.step(200);
    EXPECT_EQ(shown(), over);
    finger.press({ 15, 5 });
    app.step(200);
    EXPECT_EQ(shown(), down);
    // Leaving the hit area while still pressing shows the up state again.
    finger.move({ 50, 5 });
    EXPECT_EQ(shown(), up);
}

}
