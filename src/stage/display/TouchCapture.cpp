/*
 * Passes the primary finger's presses and releases on to the engine's nodes. `start` lays an
 * invisible cover behind the display tree, and its handlers lead to `forward`, which converts the
 * position, enqueues the touch and processes it at once. `stop` removes the handlers but keeps the
 * cover for the next `start`.
 */
#include "TouchCapture.h"

#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"
#include "runtime/display/Stage.h"

namespace game {

namespace {

Ref<Sprite> coverFor(const Stage& stage)
{
    // One pixel is stretched over the stage, in stage units: a width of 1920 at scale 2 gives 960.
    const auto pixel = make<Bitmap>(make<Picture>(1, 1));
    pixel->alpha = 0;
    pixel->scaleX = stage.stageWidth() / stage.scale();
    pixel->scaleY = stage.stageHeight() / stage.scale();
    const auto cover = make<Sprite>();
    cover->add(pixel);
    return cover;
}

}

void TouchCapture::start(const Ref<Stage>& stage)
{
    if (!bMouseSpr) {
        bMouseSpr = coverFor(*stage);
        stage->addAt(bMouseSpr, 0);
    }
    bMouseSpr->onPress.add(handler(this, &TouchCapture::onPress));
    bMouseSpr->onRelease.add(handler(this, &TouchCapture::onRelease));
    // A new processor, so no touch or queued record survives from an earlier run.
    mTouchProcessor = {};
}

void TouchCapture::stop()
{
    if (!bMouseSpr)
        return;
    bMouseSpr->onPress.remove(handler(this, &TouchCapture::onPress));
    bMouseSpr->onRelease.remove(handler(this, &TouchCapture::onRelease));
}

void TouchCapture::forward(const TouchEvent& event, BTouchPhase phase)
{
    constexpr int primaryFinger = 0;
    if (event.id != primaryFinger)
        return;
    const double pixels = app().stage->scale(); // GPU stage pixels per stage unit
    mTouchProcessor.enqueue(event.id, phase, event.stage.x * pixels, event.stage.y * pixels);
    mTouchProcessor.advanceTime(0);
}

}
