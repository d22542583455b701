#include "PinchTracker.h"

#include "ConstInfo.h"

namespace game {

namespace {

constexpr double closeness = 0.36; // of the squared distance at the start: 60 % of the distance
constexpr int longestGesture = 24; // frames

}

PinchTracker::PinchTracker(const Handler<>& onPinch)
    : onPinch(onPinch)
{
    // Listens in the capture phase, as an object on the stage may stop the event.
    auto& stage = *app().stage;
    stage.onPress.capture().add(handler(this, &PinchTracker::onPress));
    stage.onMove.capture().add(handler(this, &PinchTracker::onMove));
    stage.onRelease.capture().add(handler(this, &PinchTracker::onRelease));
    app().onFrame.add(handler(this, &PinchTracker::onFrame));
}

void PinchTracker::onPress(TouchEvent& event)
{
    if (touches.size() == 2)
        return;
    touches.push_back({ event.id, event.stage });
    isMoving = false;
}

void PinchTracker::onRelease(TouchEvent& event)
{
    std::erase_if(touches, [&](const Touch& touch) { return touch.id == event.id; });
    isMoving = isMoving && touches.size() == 2;
}

void PinchTracker::onMove(TouchEvent& event)
{
    if (touches.size() < 2)
        return;
    if (!isMoving) {
        isMoving = true;
        startDistance = std::floor(squaredDistance());
        frames = 0;
    }
    for (auto& touch : touches)
        if (touch.id == event.id)
            touch = { event.id, event.stage, true };
}

void PinchTracker::onFrame()
{
    if (!isMoving)
        return;
    const bool bothMoved = touches[0].hasMoved && touches[1].hasMoved;
    if (bothMoved && frames < longestGesture && squaredDistance() < startDistance * closeness) {
        if (!ConstInfo::getInstance().isLogin)
            return;
        onPinch();
        frames = longestGesture; // once, so that what the closing screens had to say stays
    }
    ++frames;
}

double PinchTracker::squaredDistance() const
{
    const double x = touches[0].at.x - touches[1].at.x;
    const double y = touches[0].at.y - touches[1].at.y;
    return x * x + y * y;
}

}
