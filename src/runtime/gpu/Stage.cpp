/*
 * Turns the touches of the display stage into events for GPU nodes, and draws the node tree
 * through a device. Presses and releases are told at once; moves wait in `Finger::now` for the
 * next frame, unless a press or release tells them earlier. `follow` gives a finger its new phase,
 * and `tell` dispatches it and sets it back to stationary, so a `tell` must come after `follow`.
 */
#include "Stage.h"

#include "Device.h"
#include "Painter.h"
#include "runtime/core/Log.h"
#include "runtime/display/Picture.h"
#include "runtime/display/Stage.h"

namespace rt::gpu {

namespace {

using Objects = std::vector<Ref<Node>>;

/** The object and its ancestors. */
std::vector<Weak<Node>> wayUp(Node& object)
{
    std::vector<Weak<Node>> way;
    for (auto* above = &object; above; above = above->parent())
        way.emplace_back(above);
    return way;
}

// An object that has died is skipped, while its surviving ancestors still get the event. The
// strong references keep them alive during the dispatch.
Objects stillThere(const std::vector<Weak<Node>>& way)
{
    Objects objects;
    for (const auto& object : way)
        if (const auto found = object.lock())
            objects.push_back(found);
    return objects;
}

bool has(const Objects& objects, const Ref<Node>& object)
{
    return std::ranges::find(objects, object) != objects.end();
}

}

Stage::Stage(const Ref<rt::Stage>& above)
    : above(above)
{
    above->onPress.add(handler(this, &Stage::press));
    // In the capture phase, before anything can stop the event.
    above->onMove.capture().add(handler(this, &Stage::move));
    above->onRelease.capture().add(handler(this, &Stage::release));
}

void Stage::setDevice(Device* device) { this->device = device; }

bool Stage::isShown() const { return bool(device.lock()); }

bool Stage::draw(Picture& picture) const
{
    const auto gpu = device.lock();
    if (!gpu)
        return false;
    Painter painter(picture.width, picture.height);
    painter.draw(*this);
    gpu->draw(painter.drawing, picture);
    return true;
}

void Stage::advance(double now)
{
    tellOfMoves();
    // Milliseconds become seconds: from 1000 to 1016 gives 0.016.
    const double seconds = (now - std::exchange(lastFrame, now)) / 1000;
    onFrame.each([&](const auto& call) { attempt([&] { call(seconds); }); });
}

Stage::Finger* Stage::find(int id)
{
    const auto found = std::ranges::find(fingers, id, [](const Finger& finger) { return finger.touch.id; });
    return found == fingers.end() ? nullptr : &*found;
}

Point Stage::pixel(const rt::TouchEvent& event) const
{
    const double scale = above->scale();
    return { event.stage.x * scale, event.stage.y * scale };
}

void Stage::press(rt::TouchEvent& event)
{
    // Moves made before this press are told before it.
    tellOfMoves();
    // A leftover finger with the same id is dropped without an `ended` event.
    std::erase_if(fingers, [&](const Finger& finger) { return finger.touch.id == event.id; });
    const auto at = lastTouch = pixel(event);
    auto* target = touched(at);
    fingers.push_back({ { event.id, Touch::Phase::began, at, at, {} }, wayUp(target ? *target : *this), at });
    tell();
}

void Stage::move(rt::TouchEvent& event)
{
    if (auto* finger = find(event.id))
        finger->now = pixel(event);
}

void Stage::release(rt::TouchEvent& event)
{
    auto* finger = find(event.id);
    if (!finger)
        return;
    finger->now = pixel(event);
    // A last small move is not reported separately: a fling takes its speed from the last move and would lose it.
    if (!finger->toldOfMove)
        tellOfMoves();
    // With a press at x 0, a lift at 50 and no frame between, handlers get a move from 0 to 50,
    // then an end with `before` and `at` both 50. Had a move to 30 been told, they would get one
    // end from 30 to 50.
    follow(*finger, Touch::Phase::ended);
    tell();
    std::erase_if(fingers, [&](const Finger& finger) { return finger.touch.id == event.id; });
}

void Stage::follow(Finger& finger, Touch::Phase phase)
{
    finger.touch.phase = phase;
    finger.touch.before = std::exchange(finger.touch.at, finger.now);
    lastTouch = finger.now;
}

void Stage::tellOfMoves()
{
    bool hasMoved = false;
    for (auto& finger : fingers)
        if (finger.now != finger.touch.at) {
            follow(finger, Touch::Phase::moved);
            finger.toldOfMove = hasMoved = true;
        }
    if (hasMoved)
        tell();
}

void Stage::tell()
{
    // The touches are copied before the first handler runs, as handlers may change `fingers`. The
    // phases are reset here too, so that a nested call does not tell them twice.
    std::vector<Touch> touches;
    std::vector<Objects> ways;
    for (auto& finger : fingers) {
        touches.push_back(finger.touch);
        touches.back().target = finger.way.front().lock();
        ways.push_back(stillThere(finger.way));
        finger.touch.phase = Touch::Phase::stationary;
        finger.touch.before = finger.touch.at;
    }
    // An object hears once per call, with the fingers that came down in it. For fingers on
    // siblings A and B in sprite S, A gets the first, S gets both, then B gets the second and S is
    // passed over.
    Objects told;
    for (std::size_t i = 0; i < touches.size(); ++i)
        for (const auto& object : ways[i]) {
            if (touches[i].phase == Touch::Phase::stationary || has(told, object))
                continue;
            told.push_back(object);
            TouchEvent event;
            event.currentTarget = object;
            for (std::size_t j = 0; j < touches.size(); ++j)
                if (has(ways[j], object))
                    event.touches.push_back(touches[j]);
            object->onTouch.send(event);
            // Ends the way up for this finger; another one may still reach the ancestors.
            if (event.stopped)
                break;
        }
}

}
