#pragma once

#include "game.h"
#include "runtime/gpu/Sprite.h"
#include "runtime/gpu/TouchEvent.h"

namespace game {

/**
 * Shows part of a scene that is larger than the screen. One finger drags it, with inertia after the release. Two
 * fingers zoom it for as long as they are down. Dragged beyond the scene's edges, it springs back. It moves per frame,
 * not by time; the owner calls `advanceTime` in each frame. Points are in scene units, which equal view units at scale
 * 1.
 */
class DragZoomSprite : public gpu::Sprite {
public:
    static constexpr double moveGap = 0.5; // share of the remaining distance that is covered per frame
    static constexpr double scaleGap = 0.5;
    static constexpr double MAXSCALETOUCH = 3;
    static constexpr double MINSCALETOUCH = 0.3;
    static constexpr double limit = 30; // top speed of a throw to the left or up, in units per frame
    static constexpr double MOVE_TWEEN = 0.7; // share of the speed that is left after a frame

    // The size of the scene.
    static inline double sceneW = 2048;
    static inline double sceneH = 1024;

    /** Without a `touchSource`, it listens to touches on itself. */
    explicit DragZoomSprite(const Ref<gpu::Node>& touchSource = {});

    /** Starts listening to touches. */
    void initEvent();
    /** Scrolls until the point is in the middle of the view, and keeps it there while `isMoveToLock` is set. */
    void moveTo(std::optional<Point> point);
    /** Advances scrolling and zooming by one frame. */
    void advanceTime();

    bool isMoveToLock = false;
    // The distance from the scene's top left corner to the view's.
    double curCenterX = 0;
    double curCenterY = 0;

    /** Between two touches. */
    static double getDistance(const gpu::Touch& one, const gpu::Touch& other);
    /** Converts a point of the GPU stage to the parent's coordinates, in which this sprite's `x` and `y` are given. */
    Point toView(Point stage) const;
    /** The last reported touch position, relative to the scene's top left corner at scale 1. */
    Point lastTouch() const;

    Node* touched(Point own) override;

protected:
    virtual void mouseDown();
    virtual void mouseMove();
    virtual void mouseEnd();
    /** Called in each frame of a zoom: with false while zoomed, with true when the scale is back at 1. */
    virtual void setMouseChildEnabled(bool) { }

    /** Stops listening to touches, and cancels the current gesture. */
    void releaseTouches();

private:
    struct Axis {
        double& place;
        const double& goal;
        bool& isChange;
        double last; // the lowest position: the scene's far edge is then at the view's far edge
    };

    void onTouches(gpu::TouchEvent& event);
    void moveTouchAction();
    void scaleCheck();

    void move();
    void flyOn();
    void settle(const Axis& axis);
    void updateScale();
    void lockSetPoint();
    static Point viewSize();

    Weak<gpu::Node> touchSource;
    std::vector<gpu::Touch> touchs; // those of the last event
    int touchsLen = 0; // number of fingers in the current gesture, 0 to 2
    bool isTouch = false;
    bool isMove = false; // a finger has moved since the press

    // The position of the scene's top left corner.
    double _currentX = 0;
    double _currentY = 0;
    Point mousePreSpeedPos; // during a drag the previous position; afterwards the speed of the throw
    bool isDelay = false; // still moving by inertia
    bool isXChange = true; // the position must be checked against the edges
    bool isYChange = true;
    Point lockPos;
    double moveX = 0;
    double moveY = 0;

    double _startDistance = 0; // between the two fingers, at scale 1
    double _curScale = 1;
    Point _midPoint;
    bool isScaleDowm = false; // zooming, or springing back to scale 1
};

}
