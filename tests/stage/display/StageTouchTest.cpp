/*
 * Checks how touches on the stage become mouse events for the nodes of the view. A Finger acts on
 * the stage, TouchCapture finds the node under it, and the event climbs from there to the view
 * unless a listener stops it. Ear writes down each call as one line of text, which the tests take
 * out and compare after each step.
 */
#include "ViewTest.h"

#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"
#include "stage/display/BMouseEvent.h"
#include "stage/display/TouchCapture.h"

using namespace game;

namespace {

/** Records each event with the node that got it and the local position. */
class Ear final : public Object {
public:
    void listen(BDisplayObject& node)
    {
        for (const auto* type : { BMouseEvent::MOUSE_DOWN, BMouseEvent::MOUSE_UP, BMouseEvent::CLICK })
            node.addEventListener(type, handler(this, &Ear::hear));
    }
    std::string takeHeard() { return std::exchange(heard, {}); }

    std::string stopsAt;

private:
    void hear(BMouseEvent& event)
    {
        // Name and position belong to the node that is being told, so both change while one event
        // climbs. Value writes 5 as "5", where std::to_string would write "5.000000".
        heard += event.type() + " " + event.targetName() + " " + Value(event.localX()).toText() + ","
            + Value(event.localY()).toText() + "; ";
        if (event.targetName() == stopsAt)
            event.stopPropagation();
    }

    std::string heard;
};

class StageTouch : public ViewTest {
protected:
    StageTouch()
    {
        // The members below are set up before this body runs, and the view before them, so all the
        // nodes exist by now.
        capture->start(app.stage);
        for (auto* node : { red.get(), green.get(), static_cast<BDisplayObjectContainer*>(view.get()) })
            ear->listen(*node);
        green->setCoord({ 20, 10 });
        passFrame();
    }

    const Ref<TouchCapture> capture = make<TouchCapture>();
    const Ref<Ear> ear = make<Ear>();
    const Ref<BDisplayObjectContainer> red = add("red", 0xFFFF0000, 0), green = add("green", 0xFF00FF00, 0);
    Finger finger { app.stage };
};

TEST_F(StageTouch, tellsTheNodeUnderTheFinger)
{
    finger.press({ 5, 6 });
    EXPECT_EQ(ear->takeHeard(), "mouseDown red 5,6; mouseDown playerView 5,6; ");
    // Release and click go to the node under the finger at that moment, not to the pressed one:
    // (22, 13) less green's (20, 10) is (2, 3).
    finger.release({ 22, 13 });
    EXPECT_EQ(
        ear->takeHeard(), "mouseUp green 2,3; mouseUp playerView 22,13; click green 2,3; click playerView 22,13; ");
    finger.release({ 35, 2 });
    EXPECT_EQ(ear->takeHeard(), "mouseUp playerView 35,2; click playerView 35,2; ") << "even without a press";
}

TEST_F(StageTouch, stopsWhereAListenerSaysSo)
{
    // Stopping one event doesn't affect the next: red still gets all three, and the view gets
    // none.
    ear->stopsAt = "red";
    finger.tap({ 5, 6 });
    EXPECT_EQ(ear->takeHeard(), "mouseDown red 5,6; mouseUp red 5,6; click red 5,6; ");
}

TEST_F(StageTouch, hearsOnlyWhatNothingAboveTakes)
{
    const auto button = make<Sprite>();
    button->add(make<Bitmap>(make<Picture>(8, 8, true, 0xFFFFFFFF)));
    app.stage->add(button);
    finger.tap({ 5, 6 });
    EXPECT_EQ(ear->takeHeard(), "");
    // The point lies beside the button, on red, so nothing but the number of the finger keeps it
    // from being heard.
    Finger(app.stage, 1).tap({ 9, 9 });
    EXPECT_EQ(ear->takeHeard(), "") << "only the first finger counts";
    finger.press({ 9, 9 });
    EXPECT_EQ(ear->takeHeard(), "mouseDown red 9,9; mouseDown playerView 9,9; ");
    // After this the release goes unheard, even though its press was told.
    capture->stop();
    finger.release({ 9, 9 });
    EXPECT_EQ(ear->takeHeard(), "");
}

TEST_F(StageTouch, hitsWhatShowsOnAStretchedStage)
{
    app.stage->designSize = { 20, 15 };
    app.stage->scaleMode = Stage::ScaleMode::showAll;
    // The finger counts in stage units, the view in pixels: (11, 6) x 2 = (22, 12), which is (2,
    // 2) within green.
    finger.press({ 11, 6 });
    EXPECT_EQ(ear->takeHeard(), "mouseDown green 2,2; mouseDown playerView 22,12; ") << "two pixels make a unit";
}

TEST_F(StageTouch, aListenerMayTakeTheNodeAway)
{
    // Ear was added to red first and still hears the mouseUp. The event goes on to the view after
    // red is gone, and the click starts there.
    red->addEventListener(BMouseEvent::MOUSE_UP, handler(red.get(), &BDisplayObjectContainer::Release));
    finger.tap({ 5, 6 });
    EXPECT_EQ(ear->takeHeard(),
        "mouseDown red 5,6; mouseDown playerView 5,6; mouseUp red 5,6; mouseUp playerView 5,6; "
        "click playerView 5,6; ");
    finger.press({ 5, 6 });
    EXPECT_EQ(ear->takeHeard(), "mouseDown playerView 5,6; ");
}

}
