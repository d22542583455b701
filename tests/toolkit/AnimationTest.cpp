/*
 * Drives animations by firing `onFrame` by hand and compares the picture in the sprite's first
 * child, so nothing depends on real time.
 */
#include "GameTest.h"

#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"
#include "toolkit/ArrowOne.h"
#include "toolkit/CutPicture.h"

namespace game {
namespace {

class Animation : public GameTest {
protected:
    static Ref<Picture> shown(const Sprite& sprite) { return dynamic_cast<Bitmap&>(*sprite.childAt(0)).picture; }
};

TEST_F(Animation, turnsAnArrow)
{
    const auto arrow = make<ArrowOne>();
    arrow->init();
    app.onFrame();
    // Frames alone show nothing before the first `play`.
    EXPECT_FALSE(shown(*arrow));
    arrow->play(ArrowOne::FACE_UP);
    EXPECT_EQ(arrow->rotation, 90);
    app.onFrame();
    const auto first = shown(*arrow);
    app.onFrame();
    EXPECT_NE(shown(*arrow), first);
    arrow->play(1);
    EXPECT_EQ(arrow->rotation, 90);
    arrow->playFromFrame(ArrowOne::FACE_RIGHT);
    EXPECT_EQ(arrow->rotation, 180);
    app.onFrame();
    EXPECT_NE(shown(*arrow), first);
    arrow->playFromFrame(ArrowOne::FACE_RIGHT, 9);
    app.onFrame();
    EXPECT_EQ(shown(*arrow), first);
    arrow->stop();
    app.onFrame();
    // After `stop`, a further frame leaves the picture as it was.
    EXPECT_EQ(shown(*arrow), first);

    app.stage->add(arrow);
    arrow->play();
    arrow->release();
    app.onFrame();
    EXPECT_TRUE(app.stage->children().empty());
}

TEST_F(Animation, cutsAStrip)
{
    const auto strip = make<Picture>(30, 4);
    // The lowest byte of each third's color is its number, 0 to 2, which tells the pieces apart
    // later.
    for (const int place : { 0, 1, 2 })
        strip->fill({ place * 10.0, 0, 10, 4 }, 0xFF000000 + place);
    // Three pieces of 10 pixels each, with a change at every second frame.
    const auto pictures = make<CutPicture>(strip, 3, 2);
    EXPECT_TRUE(strip->isFree());
    std::string colors;
    for (int frame = 0; frame < 8; ++frame) {
        app.onFrame();
        // This is the last pixel of a 10 by 4 piece, so a piece cut too small would show too.
        colors += std::to_string(shown(*pictures)->pixel(9, 3) & 0xFF);
    }
    // The first change comes with the second frame, so piece 0 shows only once at first. After
    // piece 2 it starts over.
    EXPECT_EQ(colors, "01122001");
    EXPECT_EQ(shown(*pictures)->width, 10);
    pictures->release();
    app.onFrame();
    EXPECT_TRUE(pictures->children().empty());
}

}
}
