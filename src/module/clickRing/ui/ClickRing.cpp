/*
 * Plays one reused clip at the place of the latest tap, on a layer that takes no taps itself. The
 * clip is hidden again on its last frame.
 */
#include "ClickRing.h"

#include "runtime/core/App.h"

namespace game {

void ClickRing::init()
{
    if (isOpen())
        return;
    CUi::init();
    mouseEnabled = mouseChildren = false;
    ring = app().classes.get<Clip>("CMouse_down");
    // Without the clip no tap listener is added, so `onTouch` can rely on `ring`.
    if (!ring)
        return;
    ring->blendMode = BlendMode::overlay;
    ring->visible = false;
    ring->onReached(ring->totalFrames()).add(handler(this, &ClickRing::hideRing));
    add(ring);
    // The capture phase, so that stopped taps are seen too.
    app().stage->onTap.capture().add(whileOpen(&ClickRing::onTouch));
}

void ClickRing::onTouch(TouchEvent& touch)
{
    const auto place = toLocal(touch.stage);
    ring->x = place.x;
    ring->y = place.y;
    ring->visible = true;
    ring->gotoAndPlay(1);
}

void ClickRing::release()
{
    if (ring)
        ring->stop();
    ring = nullptr;
    removeAll();
    CUi::release();
}

}
