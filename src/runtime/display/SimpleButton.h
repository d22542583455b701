#pragma once

#include "DisplayObject.h"

namespace rt {

/**
 * Shows one of its states, depending on the finger or mouse. A missing state looks like the first. No screen uses it
 * today: the buttons of the art sheets are `Clip`s.
 */
class SimpleButton final : public DisplayObject {
public:
    explicit SimpleButton(const Ref<DisplayObject>& up = {}, const Ref<DisplayObject>& over = {},
        const Ref<DisplayObject>& down = {}, const Ref<DisplayObject>& hitArea = {});

    Ref<DisplayObject> up;
    Ref<DisplayObject> over;
    Ref<DisplayObject> down;
    Ref<DisplayObject> hitArea; // where it takes touches, never shown; without one, the first state is used

    Rectangle bounds() const override;
    bool covers(Point own) const override;
    void paint(Canvas& canvas) const override;

protected:
    void signContent(Signature& signature) const override;

private:
    void press();
    void release() { isHeld = false; }
    void comeOver() { isOver = true; }
    void goOut() { isOver = isHeld = false; }
    const DisplayObject* state() const;

    bool isOver = false;
    bool isHeld = false;
    double downUntil = 0; // the pressed state stays visible for a moment after a short touch
};

}
