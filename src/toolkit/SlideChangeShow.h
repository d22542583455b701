#pragma once

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"

#include <array>
#include <map>

namespace game {

struct FlyObj;

/**
 * Turns a page by a swipe. The page follows the finger and flies back, or out and in again from the other side. Its
 * owner shows the next content when `FLYING` comes with `isPageChange`. The names of both neighbours move with it.
 */
class SlideChangeShow final : public Sprite {
public:
    static constexpr auto FLYING = "flying"; // a flight begins after a swipe
    static constexpr auto FLYEND = "flyend"; // any flight has ended

    /** A page that lies beside the present one. Its name is painted once for each key. */
    struct Tip {
        std::string key;
        std::string name;
    };

    /** Call it first, with the page's resting position. */
    void Init(Point home);
    /** Returns the page from a swipe or a flight to its position, and drops it and everything else. */
    void Release();

    const Ref<Sprite>& item() const { return _item; }
    /** Null drops the page. */
    void setItem(const Ref<Sprite>& page);
    /** How much of the stage, from the page's place on, takes swipes. */
    void setSize(Point size);
    int slideType() const { return _slideType; }
    /** 0 for swipes to the left and right, 1 for those up and down. */
    void setSlideType(int type) { _slideType = type; }
    /** The previous and the next page. Their names stand beside the middle of the page, which must be set first. */
    void setTipArr(const std::array<Tip, 2>& tips);

    bool isPageChange() const { return changePage; }
    bool moving() const { return isMoving; }
    /** The last swipe went to the left, or up. */
    bool direction() const { return slideDirection; }

private:
    static constexpr int MOVEMIN = 20; // pixels before a touch is a swipe
    static constexpr double MOUSEIN = 0.02; // of the size, on each side, that takes no swipes
    static constexpr int undecided = -1;

    void onPress(TouchEvent& event);
    void onMove(TouchEvent& event) { follow(event, false); }
    void onRelease(TouchEvent& event);
    void follow(const TouchEvent& event, bool isReleased);
    void decideDirection(double dx, double dy);
    void startSwipe();
    void movePage(int offset);
    void letGo(int offset);

    void FlyToDestnation(Point start, Point end, double startAlpha = 1);
    void MoveItemEnd();
    void flyIn();
    void dropFlight();
    void settle();

    /** The coordinate that a swipe changes. */
    double& along(Point& point) const { return _slideType == 0 ? point.x : point.y; }

    Ref<Sprite> _item;
    Point originalPos;
    Point startPos;
    int _slideType = 0;
    int nowSlideDirection = undecided; // that of the present touch
    bool igonreEvent = true; // until the next press
    bool isMoving = false;
    bool slideDirection = false;
    bool changePage = false;
    Rectangle mouseInArea;
    Weak<FlyObj> flight; // while the page flies; weak, as the flight holds the page and so this pager

    std::array<Ref<Bitmap>, 2> tipShowTextArr { make<Bitmap>(), make<Bitmap>() };
    std::map<std::string, Ref<Picture>> tipShowBmdObj;
};

}
