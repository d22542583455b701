#pragma once

#include "BTouchProcessor.h"
#include "runtime/display/Sprite.h"

namespace game {

/** Forwards the touches that the display tree doesn't take to the engine's nodes. */
class TouchCapture final : public Object {
public:
    /** Call it after the root view has started. */
    void start(const Ref<Stage>& stage);
    void stop();

private:
    void onPress(const TouchEvent& event) { forward(event, BTouchPhase::BEGAN); }
    void onRelease(const TouchEvent& event) { forward(event, BTouchPhase::ENDED); }
    void forward(const TouchEvent& event, BTouchPhase phase);

    Ref<Sprite> bMouseSpr; // lies behind the whole display tree
    BTouchProcessor mTouchProcessor;
};

}
