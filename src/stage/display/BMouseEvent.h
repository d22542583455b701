#pragma once

#include "stage/BEvent.h"

namespace game {

/**
 * A touch event on the GPU stage. It bubbles from the touched node to its ancestors. `stageX` and `stageY` are pixels.
 */
class BMouseEvent final : public BEvent {
public:
    static constexpr auto MOUSE_DOWN = "mouseDown";
    static constexpr auto MOUSE_UP = "mouseUp";
    static constexpr auto CLICK = "click"; // follows every MOUSE_UP, wherever the touch began

    explicit BMouseEvent(const std::string& type, bool bubbles = true, double stageX = 0, double stageY = 0)
        : BEvent(type, bubbles)
        , stageX(stageX)
        , stageY(stageY)
    {
    }

    const double stageX;
    const double stageY;

    // These refer to the node whose listeners are running.

    double localX() const { return _mLocalX; }
    double localY() const { return _mLocalY; }
    const std::string& targetName() const { return _targetName; }

    void reSetEventData(BEventDispatcher& node) override;
    std::string toString() const override;

private:
    double _mLocalX = 0;
    double _mLocalY = 0;
    std::string _targetName;
};

}
