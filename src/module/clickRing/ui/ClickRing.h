/*
 * Declares the screen layer whose one clip marks taps; waking it goes through `init`, which does
 * nothing if already open.
 */
#pragma once

#include "app/CUi.h"
#include "runtime/display/Clip.h"

namespace game {

/** Draws a ring wherever the player taps. */
class ClickRing final : public CUi {
public:
    static ClickRing& getInstance() { return single<ClickRing>(); }

    void init() override;
    void release() override;
    void wakeup() override { init(); }

private:
    void onTouch(TouchEvent& touch);
    void hideRing() { ring->visible = false; }

    Ref<Clip> ring;
};

}
