#include "Finger.h"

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

void Finger::send(const Ref<DisplayObject>& target, Point at, TouchSignal DisplayObject::*signal) const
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
    event.capturing = false;
    std::for_each(way.begin(), way.end(), tell);
}

void Finger::comeOnto(const Ref<DisplayObject>& target, Point at)
{
    const auto former = under.lock();
    if (former == target)
        return;
    under = target.get();
    if (former)
        send(former, at, &DisplayObject::onOut);
    send(target, at, &DisplayObject::onOver);
}

void Finger::press(Point at)
{
    const auto target = touched(at);
    comeOnto(target, at);
    if (stage->focus() != target)
        stage->setFocus(nullptr); // a touch elsewhere ends the typing
    pressed = target.get();
    send(target, at, &DisplayObject::onPress);
}

void Finger::move(Point at)
{
    const auto target = touched(at);
    comeOnto(target, at);
    send(target, at, &DisplayObject::onMove);
}

void Finger::release(Point at)
{
    const auto target = touched(at);
    const bool isTap = pressed.lock() == target;
    pressed = {};
    send(target, at, &DisplayObject::onRelease);
    if (!isTap)
        return;
    target->tapped(target->toLocal(at));
    send(target, at, &DisplayObject::onTap);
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
