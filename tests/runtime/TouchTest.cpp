/*
 * Checks which objects hear a tap and in what order. The fixture puts the back and front squares,
 * both 10 by 10 at the same place, in a box on the stage, and lets write() listen on all four.
 * tap() empties heard, taps and returns the names collected, so an expectation is the whole path
 * of one tap. Listeners that a test adds run after the fixture's own.
 */
#include "runtime/core/App.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"
#include "runtime/input/Finger.h"

#include <gtest/gtest.h>

using namespace rt;

namespace {

/** Two overlapping squares in a box. Each object that gets a touch records its name. */
class Touch : public testing::Test, public Object {
public:
    void write(TouchEvent& event) { heard += event.currentTarget->name; }
    void stop(TouchEvent& event) { event.stopped = true; }

protected:
    Touch()
    {
        // The blank after each name parts the entries; the stage has none, as it comes last when a
        // tap rises.
        for (const auto& [sprite, name] : { std::pair(box, "box "), { back, "back " }, { front, "front " } })
            sprite->name = name;
        app.stage->name = "stage";
        app.stage->add(box);
        for (const auto& sprite : { back, front }) {
            sprite->add(make<Bitmap>(make<Picture>(10, 10)));
            box->add(sprite);
        }
        for (const auto& sprite : { Ref<Sprite>(app.stage), box, back, front })
            sprite->onTap.add(handler(this, &Touch::write));
    }
    std::string tap(Point at = { 5, 5 })
    {
        heard.clear();
        finger.tap(at);
        return heard;
    }

    App app { 1 };
    Finger finger { app.stage };
    Ref<Sprite> box = make<Sprite>(), back = make<Sprite>(), front = make<Sprite>();
    std::string heard;
};

TEST_F(Touch, goesToTheTopmostThatTakesItAndRises)
{
    EXPECT_EQ(tap(), "front box stage");
    front->mouseEnabled = false;
    EXPECT_EQ(tap(), "back box stage");
    back->mouseEnabled = false;
    EXPECT_EQ(tap(), "box stage");
    box->mouseEnabled = false;
    EXPECT_EQ(tap(), "stage");
    front->mouseEnabled = box->mouseEnabled = true;
    box->mouseChildren = false;
    EXPECT_EQ(tap(), "box stage");
    EXPECT_EQ(tap({ 50, 50 }), "stage");
}

TEST_F(Touch, risesUntilItIsStopped)
{
    // The box has written its name before it stops the event, so only the stage is missing.
    box->onTap.add(handler(this, &Touch::stop));
    EXPECT_EQ(tap(), "front box ");
}

TEST_F(Touch, comesDownBeforeItRises)
{
    box->onTap.capture().add(handler(this, &Touch::write));
    EXPECT_EQ(tap(), "box front box stage");
    box->onTap.capture().add(handler(this, &Touch::stop));
    EXPECT_EQ(tap(), "box ");
}

TEST_F(Touch, isATapOnlyWhereItBegan)
{
    // The front square now covers 10 to 20: the press lands on the back one, the release on the
    // front one. Even the box, which holds both, hears no tap.
    front->x = 10;
    finger.press({ 5, 5 });
    finger.release({ 15, 5 });
    EXPECT_EQ(heard, "");
}

TEST_F(Touch, survivesTheRemovalOfItsTarget)
{
    front->onTap.add(handler(front.get(), &Sprite::removeFromParent));
    EXPECT_EQ(tap(), "front box stage");
    EXPECT_EQ(tap(), "back box stage");
}

TEST_F(Touch, reachesOnlyWhatShows)
{
    front->clipRectangle = { 4, 0, 4, 10 }; // shows at 0 to 4
    EXPECT_EQ(tap({ 3, 5 }), "front box stage");
    EXPECT_EQ(tap({ 5, 5 }), "back box stage");
    front->clipRectangle = {};
    const auto mask = make<Bitmap>(make<Picture>(3, 3));
    front->setMask(mask);
    EXPECT_EQ(tap({ 2, 2 }), "front box stage");
    EXPECT_EQ(tap({ 5, 5 }), "back box stage");
    box->add(mask); // in front, but invisible
    // Moved by 4, the 3 by 3 mask lets the front square take touches from 4 to 7 only.
    mask->x = 4;
    EXPECT_EQ(tap({ 5, 2 }), "front box stage");
    EXPECT_EQ(tap({ 2, 2 }), "back box stage");
}

TEST_F(Touch, isTakenByATransparentPixelStretchedOverAnArea)
{
    const auto area = make<Bitmap>(make<Picture>(1, 1));
    front->add(area);
    area->setWidth(200);
    area->setHeight(100);
    EXPECT_EQ(tap({ 199, 99 }), "front box stage");
    EXPECT_EQ(tap({ 201, 99 }), "stage");
}

}
