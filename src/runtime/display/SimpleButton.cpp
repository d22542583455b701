/*
 * Chooses the object to show from two flags and a time, which the handlers for pressing,
 * releasing, entering and leaving set. Bounds, painting and signature all follow that choice, but
 * touches are tested against a fixed area, so it doesn't change with the state.
 */
#include "SimpleButton.h"

#include "Canvas.h"
#include "runtime/core/App.h"

namespace rt {

SimpleButton::SimpleButton(const Ref<DisplayObject>& up, const Ref<DisplayObject>& over, const Ref<DisplayObject>& down,
    const Ref<DisplayObject>& hitArea)
    : up(up)
    , over(over)
    , down(down)
    , hitArea(hitArea)
{
    onPress.add(handler(this, &SimpleButton::press));
    onRelease.add(handler(this, &SimpleButton::release));
    onOver.add(handler(this, &SimpleButton::comeOver));
    onOut.add(handler(this, &SimpleButton::goOut));
}

void SimpleButton::press()
{
    constexpr double shownAtLeast = 150; // milliseconds
    isHeld = true;
    downUntil = app().clock.now() + shownAtLeast;
}

const DisplayObject* SimpleButton::state() const
{
    // After a touch of 20 ms the button still looks pressed for another 130 ms, as `downUntil`
    // outlasts the release.
    if (down && (isHeld || app().clock.now() < downUntil))
        return down.get();
    return isOver && over ? over.get() : up.get();
}

Rectangle SimpleButton::bounds() const { return state() ? state()->outerBounds() : Rectangle(); }

bool SimpleButton::covers(Point own) const
{
    const auto& area = hitArea ? hitArea : up;
    return area && area->coversOuter(own);
}

void SimpleButton::paint(Canvas& canvas) const
{
    if (state())
        canvas.draw(*state());
}

void SimpleButton::signContent(Signature& signature) const
{
    if (state())
        state()->sign(signature);
}

}
