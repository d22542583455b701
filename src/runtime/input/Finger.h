#pragma once

#include "runtime/display/Stage.h"

#include <functional>

namespace rt {

/**
 * Turns one finger's movements over a display tree into events. A touch goes to the topmost object that takes it, else
 * to what lies behind, else to the nearest parent that takes it, else to the stage itself; from there it bubbles up to
 * the stage.
 */
class Finger {
public:
    explicit Finger(const Ref<Stage>& stage, int id = 0)
        : stage(stage)
        , id(id)
    {
    }

    void press(Point at);
    void move(Point at);
    void release(Point at);
    void tap(Point at);

    // What a mouse does while no button is pressed.
    void hover(Point at) { comeOnto(touched(at), at); }
    void leave(Point at);
    /** The next release ends only a drag. */
    void forgetTap() { pressed = {}; }
    /** The object under the finger. */
    Ref<DisplayObject> target() const { return under.lock(); }

private:
    Ref<DisplayObject> touched(Point at) const;
    /** `react` runs before the touch rises, unless a capturing handler has stopped it. */
    void send(const Ref<DisplayObject>& target, Point at, TouchSignal DisplayObject::*signal,
        const std::function<void()>& react = {}) const;
    void comeOnto(const Ref<DisplayObject>& target, Point at);
    void follow(Point at);

    Ref<Stage> stage;
    int id;
    Weak<DisplayObject> pressed;
    Point pressedAt;
    bool isDragged = false; // the finger has moved away from there
    Weak<DisplayObject> under; // what the finger was on last
};

}
