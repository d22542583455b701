/*
 * Sends one galloping horse picture from city to city, frame by frame. A march starts in
 * `playAction`, which picks the direction, works out the step and the frame limit, and hooks two
 * handlers to the stage's frame event. `advanceTime` then moves the clip until one of its three
 * end tests holds, and `stopAction` tells the map. `leave` is the shared teardown, and a null
 * `clip` means that no march is running, so repeated calls do no harm.
 */
#include "HourseActionView.h"

#include "CityViewManager.h"
#include "MapContain.h"
#include "runtime/gpu/Stage.h"
#include "services/LoggingSetup.h"

#include <numbers>

namespace game {

namespace {

struct Direction {
    const char* frames; // prefix of the pictures
    bool isMirrored;
    // The offsets of the horse's centre from the two cities.
    Point start;
    Point arrival;
};

// The index is the result of `getDirection`. Rows 5 to 7 show the pictures of rows 3 to 1
// mirrored, so five sets of pictures serve eight directions.
constexpr Direction directions[] {
    { "1/", false, { 0, 0 }, { 0, 0 } }, // down
    { "2/", false, { -50, 0 }, { -50, 0 } },
    { "3/", false, { 50, 0 }, { 50, 0 } }, // right
    { "4/", false, { 50, 0 }, { 50, 0 } },
    { "5/", false, { 0, 0 }, { 0, 0 } }, // up
    { "4/", true, { 0, 0 }, { 0, -50 } },
    { "3/", true, { -50, 0 }, { -50, -50 } }, // left
    { "2/", true, { 0, 0 }, { 0, -50 } },
};

constexpr double arrivalDistance = 20; // a march ends this near its goal on both axes

// The product's sign tells whether the goal still lies ahead, for steps of either sign: at place
// 105 with goal 100 and step 30 it is -150, so the goal is passed. A step of 0 counts as passed,
// so an axis without movement doesn't hold up the other one.
bool isPassed(double place, double goal, double step) { return (goal - place) * step <= 0; }

}

HourseActionView::HourseActionView(MapContain& map)
    : map(map)
{
    touchable = false;
}

HourseActionView::~HourseActionView() = default;

// The y axis points down, so angles grow clockwise. At 30 degrees `eighths` goes from 0 to 1 and
// the result is (15 % 8 + 2) % 8 = 1; at 20 degrees it stays 0 and the result is 2.
int HourseActionView::getDirection(double x1, double y1, double x2, double y2)
{
    constexpr double eighth = 45;
    double angle = std::atan2(y2 - y1, x2 - x1) * 180 / std::numbers::pi;
    if (angle < 0)
        angle += 360;
    int eighths = int(angle / eighth);
    // Rounds up from 27 degrees, not from half of the 45.
    if (std::fmod(angle, eighth) > 27)
        ++eighths;
    // `eighths` counts clockwise from the right; directions count anticlockwise from down.
    return ((16 - eighths) % 8 + 2) % 8;
}

void HourseActionView::playAction(double x1, double y1, double x2, double y2, double speedFactor)
{
    leave();
    const int direction = getDirection(x1, y1, x2, y2);
    const auto& [frames, isMirrored, start, arrival] = directions[direction];
    LoggingSetup::instance().log(
        "HourseActionView --- dirxx" + std::to_string(direction), LoggingSetup::INFO, {}, "fly");

    const Point from { x1 + start.x, y1 + start.y };
    goal = { x2 + arrival.x, y2 + arrival.y };
    // For 510 units to the right at factor 0.06, the speed is 30 (from 30.6), `steps` is 17, the
    // step is 30 and `framesLeft` is 18. Below about 17 units the speed truncates to 0: the horse
    // then stands still and the march ends on its first frame.
    const double distance = std::hypot(x2 - x1, y2 - y1), speed = std::trunc(distance * speedFactor);
    const double steps = speed > 0 ? std::trunc(distance) / speed : 0;
    step = {};
    if (steps > 0)
        step = { std::trunc(std::trunc(goal.x - from.x) / steps), std::trunc(std::trunc(goal.y - from.y) / steps) };
    framesLeft = int(std::ceil(steps)) + 1;

    clip = clipFor(direction);
    clip->x = from.x;
    clip->y = from.y;
    clip->play();
    add(clip);
    app().gpuStage->onFrame.add(handler(this, &HourseActionView::advanceTime));
    app().gpuStage->onFrame.add(handler(clip.get(), &gpu::Clip::advance));
}

Ref<gpu::Clip> HourseActionView::clipFor(int direction)
{
    // Mirrored directions get clips of their own, because the scale is set just once, when the
    // clip is made.
    if (const auto known = clips.get(direction))
        return known;
    const auto& look = directions[direction];
    const auto made = make<gpu::Clip>(CityViewManager::instance().getResourceAtlas(look.frames), CUR_FRAME_FPS);
    made->size = { HorseW, HorseH };
    // With the pivot in the middle, mirroring doesn't shift the picture, and the clip's position
    // can be compared with `goal` directly.
    made->pivotX = HorseW / 2;
    made->pivotY = HorseH / 2;
    made->scaleX = look.isMirrored ? -1 : 1;
    clips.put(direction, made);
    return made;
}

void HourseActionView::advanceTime()
{
    if (!clip)
        return;
    clip->x += step.x;
    clip->y += step.y;
    const bool isThere = std::abs(goal.x - clip->x) < arrivalDistance && std::abs(goal.y - clip->y) < arrivalDistance;
    const bool isBeyond = isPassed(clip->x, goal.x, step.x) && isPassed(clip->y, goal.y, step.y);
    if (isThere || isBeyond || --framesLeft <= 0)
        stopAction();
}

void HourseActionView::stopAction()
{
    if (!clip)
        return;
    // The march is torn down before the map is told, so a new march started from that callback
    // isn't cancelled here.
    leave();
    map.stopHouseAction();
}

void HourseActionView::leave()
{
    if (!clip)
        return;
    // Both handlers must go while `clip` is still set, because the second one is identified by the
    // clip's pointer.
    app().gpuStage->onFrame.remove(handler(this, &HourseActionView::advanceTime));
    app().gpuStage->onFrame.remove(handler(clip.get(), &gpu::Clip::advance));
    clip->removeFromParent();
    clip = nullptr;
}

void HourseActionView::dispose()
{
    leave();
    clips.clear();
    removeFromParent();
}

}
