#pragma once

#include "game.h"
#include "runtime/gpu/Sprite.h"
#include "runtime/gpu/TouchEvent.h"

namespace game {

/**
 * Shows a part of a scene that is larger than the screen. One finger drags it, and it flies on when that lets go. Two
 * fingers zoom it for as long as they are down. Beyond the scene's edges it springs back.
 * It moves by frames, not by time, while its owner calls `advanceTime` in each of them. Points are units of the scene,
 * which are those of the view at scale 1.
 */
class DragZoomSprite : public gpu::Sprite {
public:
    static constexpr double moveGap = 0.5; // of the way that is left, in each frame
    static constexpr double scaleGap = 0.5;
    static constexpr double MAXSCALETOUCH = 3;
    static constexpr double MINSCALETOUCH = 0.3;
    static constexpr double limit = 30; // units that a throw to the left or up moves in a frame, at most
    static constexpr double MOVE_TWEEN = 0.7; // of the speed is left after a frame

    // The size of the scene.
    static inline double sceneW = 2048;
    static inline double sceneH = 1024;

    /** Without a source, touches on the surface itself move it. */
    explicit DragZoomSprite(const Ref<gpu::Node>& touchSource = {});

    /** Begins to follow the fingers. */
    void initEvent();
    /** Glides until the point stands in the middle of the view, and holds it there while `isMoveToLock` is set. */
    void moveTo(std::optional<Point> point);
    /** The steps of one frame. */
    void advanceTime();

    bool isMoveToLock = false;
    // How far the view's corner lies from the scene's.
    double curCenterX = 0;
    double curCenterY = 0;

    /** Between two touches. */
    static double getDistance(const gpu::Touch& one, const gpu::Touch& other);
    /** A point of the GPU stage as the surface's own place counts: in units of the view. */
    Point toView(Point stage) const;
    /** Where a finger has been told of last, seen from the corner of the scene at scale 1. */
    Point lastTouch() const;

    Node* touched(Point own) override;

protected:
    virtual void mouseDown();
    virtual void mouseMove();
    virtual void mouseEnd();
    /** Hears in every frame whether the scene has its own size again. */
    virtual void setMouseChildEnabled(bool) { }

    /** Stops following the fingers, and forgets what they did. */
    void releaseTouches();

private:
    struct Axis {
        double& place;
        const double& goal;
        bool& isChange;
        double last; // place of the corner at which the scene's far edge meets the view's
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
    int touchsLen = 0; // as many fingers as the running gesture has, 0 to 2
    bool isTouch = false;
    bool isMove = false; // since the press

    // Where the scene's corner stands.
    double _currentX = 0;
    double _currentY = 0;
    Point mousePreSpeedPos; // speed of the throw; while a finger moves, where the corner stood before the last move
    bool isDelay = false; // the throw goes on
    bool isXChange = true; // the edges have to be looked at
    bool isYChange = true;
    Point lockPos;
    double moveX = 0;
    double moveY = 0;

    double _startDistance = 0; // of two fingers at scale 1
    double _curScale = 1;
    Point _midPoint;
    bool isScaleDowm = false; // zooms, or springs back from it
};

}
