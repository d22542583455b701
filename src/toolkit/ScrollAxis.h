#pragma once

#include "game.h"
#include "runtime/core/Handler.h"

namespace game {

/** One direction of a scroll area: how far the content is moved, and how it is dragged, flung and pulled back. */
class ScrollAxis final : public Object {
public:
    /** `onMove` is called whenever the offset was set, `onStop` whenever a movement without a finger has ended. */
    ScrollAxis(const Handler<>& onMove, const Handler<>& onStop)
        : onMove(onMove)
        , onStop(onStop)
    {
    }

    double window = 0; // how much of the content shows
    int size = 0; // of the whole content
    int zero = 0; // the offset while the content lies at its start
    double offset = 0; // falls while the content moves towards its end

    void setOffset(double offset);

    /** How far the content can be scrolled. */
    double range() const { return std::max(0.0, size - window); }
    /** How far the content is pulled beyond its start; below 0 when it is pulled beyond its end. */
    double overshoot() const { return offset - std::clamp(offset, zero - range(), double(zero)); }
    /** 0 at the start, 1 at the end. */
    double percent() const { return range() > 0 ? (zero - offset) / range() : 0; }

    /** The finger's movement counts from this offset. */
    void startDrag(double from);
    /** Call in every frame, with the distance that the finger has moved since its press. */
    void drag(double way);
    /** Call when the content changes under the finger. It stays in its place, or at the end if it is shorter now. */
    void resumeDrag(double way);
    /** Lets the content run on as fast as it was dragged. */
    void endDrag();
    /** Ends a movement; content that lies beyond an end first returns to it. */
    void settle() { run(0); }
    /** Ends every movement without a callback. */
    void stop();
    bool isMoving() const { return moving; }

private:
    void run(double speed);
    void onTick();
    bool hasArrived(int end);

    Handler<> onMove;
    Handler<> onStop;
    bool moving = false;
    double dragStart = 0;
    double moves[2] {}; // of the last frames, the latest first
    double speed = 0; // pixels per tick
    int direction = 0; // of the speed at the finger's release: -1, 0 or 1
};

}
