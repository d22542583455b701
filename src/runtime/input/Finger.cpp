/*
 * Finds the object under a point and sends it events that travel down the display tree and up
 * again. `press` and `move` first report a change of the object under the finger. `press` also
 * remembers its point and target, and `release` compares with them to tell taps from drags.
 */
#include "Finger.h"

#include <cmath>

namespace rt {

namespace {

/** The object and its ancestors. Collected first, as a handler may take the target out of the tree. */
std::vector<Ref<DisplayObject>> wayUp(const Ref<DisplayObject>& target)
{
    std::vector<Ref<DisplayObject>> way;
    for (auto* object = target.get(); object; object = object->parent())
        way.emplace_back(object);
    return way;
}

}

Ref<DisplayObject> Finger::touched(Point at) const
{
    auto* target = stage->touched(stage->toLocal(at));
    return target ? Ref<DisplayObject>(target) : stage;
}

void Finger::send(const Ref<DisplayObject>& target, Point at, TouchSignal DisplayObject::*signal,
    const std::function<void()>& react) const
{
    const auto way = wayUp(target);
    TouchEvent event(target, at, id);
    const auto tell = [&](const Ref<DisplayObject>& object) {
        if (event.stopped)
            return;
        event.currentTarget = object;
        ((*object).*signal).send(event);
    };
    event.capturing = true;
    std::for_each(way.rbegin(), way.rend(), tell);
    // Stands between the two phases: a capturing handler can prevent it, a rising one comes too
    // late.
    if (react && !event.stopped)
        react();
    event.capturing = false;
    std::for_each(way.begin(), way.end(), tell);
}

void Finger::comeOnto(const Ref<DisplayObject>& target, Point at)
{
    const auto former = under.lock();
    if (former == target)
        return;
    // Stored before the events go out, so that handlers asking for `target()` get the new object.
    under = target.get();
    if (former)
        send(former, at, &DisplayObject::onOut);
    send(target, at, &DisplayObject::onOver);
}

void Finger::press(Point at)
{
    pressedAt = at;
    isDragged = false;
    const auto target = touched(at);
    comeOnto(target, at);
    pressed = target.get();
    // The focus is cleared before the event rises, so a focus that a rising handler sets is kept.
    send(target, at, &DisplayObject::onPress, [&] {
        if (stage->focus() != target)
            stage->setFocus(nullptr); // a touch elsewhere ends the typing
    });
}

void Finger::follow(Point at)
{
    constexpr double slack = 10; // pixels that a finger may stray during a tap
    // Once dragged, the finger counts so until the next press, even if it returns. A stray of 6 by
    // 8 is exactly 10 and still a tap.
    isDragged |= std::hypot(at.x - pressedAt.x, at.y - pressedAt.y) > slack;
}

void Finger::move(Point at)
{
    follow(at);
    const auto target = touched(at);
    comeOnto(target, at);
    send(target, at, &DisplayObject::onMove);
}

void Finger::release(Point at)
{
    follow(at);
    const auto target = touched(at);
    // Settled before the release handlers run. A pressed object that has died since does not
    // match.
    const bool isTap = pressed.lock() == target;
    pressed = {};
    send(target, at, &DisplayObject::onRelease);
    // A drag that ends on the object where it began still sends `onTap`; just the default action
    // `tapped` is withheld.
    if (isTap)
        send(target, at, &DisplayObject::onTap, [&] {
            if (!isDragged)
                target->tapped(target->toLocal(at));
        });
}

void Finger::leave(Point at)
{
    if (const auto former = std::exchange(under, {}).lock())
        send(former, at, &DisplayObject::onOut);
}

void Finger::tap(Point at)
{
    press(at);
    release(at);
}

}
