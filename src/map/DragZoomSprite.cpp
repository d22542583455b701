/*
 * Turns touches into a scroll position and a scale, and applies both once per frame. Touch
 * handlers change `_currentX`, `_currentY` and `_curScale`; `advanceTime` then moves the sprite.
 * While a finger is down, the position just follows it. After the release a throw runs out first,
 * and only then do the edges and the locked point pull the scene into place.
 */
#include "DragZoomSprite.h"

#include "app/ConstInfo.h"
#include "runtime/gpu/Stage.h"

#include <ranges>

namespace game {

namespace {

constexpr double near = 1; // distances and speeds below this count as 0

double approached(double place, double goal)
{
    // Halving the distance would approach the goal without end. The jump over the last unit makes
    // them equal, which `settle` tests for.
    place += (goal - place) * DragZoomSprite::moveGap;
    return std::abs(place - goal) < near ? goal : place;
}

double slowed(double speed)
{
    speed *= DragZoomSprite::MOVE_TWEEN;
    return std::abs(speed) < near ? 0 : speed;
}

Point middle(Point one, Point other) { return { (one.x + other.x) / 2, (one.y + other.y) / 2 }; }

}

DragZoomSprite::DragZoomSprite(const Ref<gpu::Node>& touchSource)
    : touchSource(touchSource ? touchSource.get() : this)
{
}

void DragZoomSprite::initEvent()
{
    if (const auto source = touchSource.lock())
        source->onTouch.add(handler(this, &DragZoomSprite::onTouches));
}

void DragZoomSprite::releaseTouches()
{
    // The source is held weakly and may be gone by now.
    if (const auto source = touchSource.lock())
        source->onTouch.remove(handler(this, &DragZoomSprite::onTouches));
    touchs.clear();
    touchsLen = 0;
    isTouch = isMove = isDelay = false;
}

void DragZoomSprite::onTouches(gpu::TouchEvent& event)
{
    using Phase = gpu::Touch::Phase;
    touchs = event.touches;
    const auto has = [&](Phase phase) { return std::ranges::find(touchs, phase, &gpu::Touch::phase) != touchs.end(); };
    if (has(Phase::began) || has(Phase::ended))
        touchsLen = 0; // when the fingers change, a new zoom begins at the current scale
    // The first finger decides: lifting the second one does not end the gesture, and the drag goes
    // on with the finger that is left.
    const auto phase = touchs.empty() ? Phase::stationary : touchs.front().phase;
    if (phase == Phase::began)
        mouseDown();
    else if (phase == Phase::ended)
        mouseEnd();
    else if (has(Phase::moved))
        mouseMove();
}

void DragZoomSprite::mouseDown()
{
    isTouch = true;
    _startDistance = 0;
}

void DragZoomSprite::mouseMove()
{
    isTouch = isMove = true; // also after the first of two fingers has been lifted
    if (touchs.size() == 1) {
        touchsLen = 1;
        _startDistance = 0;
        moveTouchAction();
        return;
    }
    if (touchsLen != 2 && touchs.size() == 2) {
        touchsLen = 2;
        // Dividing by the scale lets a new zoom start from the current one without a jump.
        _startDistance = getDistance(touchs[0], touchs[1]) / scaleX;
    }
    moveTouchAction();
    scaleCheck();
}

void DragZoomSprite::moveTouchAction()
{
    // With one finger, both are the same touch and the middle is its own position.
    const auto &first = touchs.front(), &second = touchs[touchs.size() > 1];
    const auto before = toView(middle(first.before, second.before)), now = toView(middle(first.at, second.at));
    mousePreSpeedPos = { _currentX, _currentY };
    _currentX += now.x - before.x;
    _currentY += now.y - before.y;
}

void DragZoomSprite::scaleCheck()
{
    // The fixed point of the zoom is chosen at scale 1 and then kept, so it does not wander with
    // the fingers.
    if (scaleX == 1)
        _midPoint = toLocal(middle(touchs[0].at, touchs[1].at));
    const double distance = getDistance(touchs[0], touchs[1]) / scaleX;
    // If the fingers start 100 apart at scale 1 and spread to 150, the scale becomes 1.5. In the
    // next event 150 / 1.5 is 100 again, so it stays there. A start distance of 0 must not be
    // divided by.
    if (distance != _startDistance && _startDistance != 0)
        _curScale = distance / _startDistance * scaleX;
    isScaleDowm = true;
}

void DragZoomSprite::mouseEnd()
{
    isTouch = false;
    isXChange = isYChange = true;
    if (!isMove)
        return;
    touchsLen = 0;
    isMove = false;
    // The speed is the previous position minus the current one, so it is positive to the left and
    // up. From 100 to 60 gives 40, cut to 30.
    mousePreSpeedPos
        = { std::min(mousePreSpeedPos.x - _currentX, limit), std::min(mousePreSpeedPos.y - _currentY, limit) };
    isDelay = true;
}

void DragZoomSprite::moveTo(std::optional<Point> point)
{
    if (!point)
        return;
    // The lock outlasts the arrival: after a drag the scene returns to the point until the owner
    // clears the flag.
    isMoveToLock = true;
    lockPos = *point;
    lockSetPoint();
}

void DragZoomSprite::lockSetPoint()
{
    const auto view = viewSize();
    // In a view 1000 wide, the point 1200 gives -700. The point 300 would give 200, which becomes
    // 0 so that no gap opens at the left.
    moveX = std::min(0., view.x / 2 - std::min(lockPos.x, sceneW));
    moveY = std::min(0., view.y / 2 - std::min(lockPos.y, sceneH));
}

void DragZoomSprite::advanceTime()
{
    // `move` has to come first: it resets `x` and `y` to the unzoomed position, to which
    // `updateScale` adds its offset. Otherwise the offsets would add up from frame to frame.
    move();
    if (isScaleDowm)
        updateScale();
}

void DragZoomSprite::move()
{
    if (!isTouch && isDelay) {
        flyOn();
    } else if (!isTouch) {
        const auto view = viewSize();
        settle({ _currentX, moveX, isXChange, view.x - sceneW });
        settle({ _currentY, moveY, isYChange, view.y - sceneH });
    }
    x = _currentX;
    y = _currentY;
    curCenterX = std::abs(x);
    curCenterY = std::abs(y);
}

void DragZoomSprite::flyOn()
{
    // A speed of 30 moves the scene by 21, 14.7 and so on, and becomes 0 in the tenth frame. Edges
    // are not checked meanwhile, so a throw may overshoot; `settle` brings the scene back.
    mousePreSpeedPos = { slowed(mousePreSpeedPos.x), slowed(mousePreSpeedPos.y) };
    isDelay = mousePreSpeedPos != Point();
    _currentX -= mousePreSpeedPos.x;
    _currentY -= mousePreSpeedPos.y;
}

void DragZoomSprite::settle(const Axis& axis)
{
    auto& [place, goal, isChange, farEdge] = axis;
    if (!isChange && !(isMoveToLock && place != goal))
        return;
    // The view's size may have changed. `goal` refers to `moveX` or `moveY`, so it has the new
    // value at once.
    if (isMoveToLock)
        lockSetPoint();
    if (isMoveToLock && !isScaleDowm)
        place = approached(place, goal);
    isChange = true;

    // A view 960 wide and a scene of 2048 give -1088.
    const double last = std::min(0., farEdge); // a scene smaller than the view stays at the top left
    if (place > 0) {
        constexpr double nearEdge = 0.001;
        // Beyond the near edge, the gap is halved per frame until it is below 0.001.
        place *= 1 - moveGap;
        if (place >= nearEdge)
            return;
        place = 0;
        isChange = false;
    } else if (place < last) {
        place = approached(place, last);
        isChange = place != last;
    }
}

void DragZoomSprite::updateScale()
{
    if (isTouch) {
        _curScale = std::clamp(_curScale, MINSCALETOUCH, MAXSCALETOUCH);
    } else {
        constexpr double nearOwnSize = 0.01;
        // After the release the scale goes halfway back per frame: 2, 1.5, 1.25, until it is
        // within 0.01 of 1.
        _curScale = scaleX + (1 - scaleX) * scaleGap;
        if (std::abs(1 - _curScale) < nearOwnSize) {
            _curScale = 1;
            setMouseChildEnabled(true);
            isScaleDowm = false;
        }
    }
    // At scale 2, a fixed point at 400 shifts the sprite by -400. The point is then drawn at -400
    // + 800, which is 400 as before.
    scaleX = scaleY = _curScale;
    if (_curScale != 1)
        setMouseChildEnabled(false);
    // The point between the fingers stays where it is.
    x += _midPoint.x * (1 - _curScale);
    y += _midPoint.y * (1 - _curScale);
}

double DragZoomSprite::getDistance(const gpu::Touch& one, const gpu::Touch& other)
{
    return std::hypot(one.at.x - other.at.x, one.at.y - other.at.y);
}

Point DragZoomSprite::viewSize()
{
    const auto& settings = ConstInfo::getInstance();
    // A size of 1920 at game scale 2 gives 960. Scales below 1 count as 1.
    return { settings.gpuSize.x / std::max(1., settings.gameScale.x),
        settings.gpuSize.y / std::max(1., settings.gameScale.y) };
}

Point DragZoomSprite::toView(Point stage) const { return parent() ? parent()->toLocal(stage) : stage; }

Point DragZoomSprite::lastTouch() const
{
    const auto touch = toView(app().gpuStage->lastTouch);
    return { touch.x - x, touch.y - y };
}

gpu::Node* DragZoomSprite::touched(Point)
{
    if (!visible || !touchable)
        return nullptr;
    // The argument is ignored in favour of the last touch, which is converted for each child. The
    // topmost child is asked first, and the sprite itself is never the result.
    const auto touch = lastTouch();
    for (const auto& child : children() | std::views::reverse)
        if (auto* found = child->touched(child->placement().undo(touch)))
            return found;
    return nullptr;
}

}
