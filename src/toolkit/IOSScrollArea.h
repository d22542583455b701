#pragma once

#include "IOSScrollThumb.h"

#include "runtime/display/Bitmap.h"

namespace game {

/**
 * A window onto larger content, which the player drags and flings; beyond its ends it resists and springs back. The
 * content is neither moved nor redrawn: only its clip rectangle changes. Add it to the sprite that gets the touches, at
 * the content's position, and set it up in this order: width and height, type, item, IOSScrollInit, setItemSize. While
 * a finger holds the content, nothing else scrolls it.
 */
class IOSScrollArea final : public Sprite {
public:
    static constexpr int VERTICAL = 1;
    static constexpr int HORIZONTAL = 2;

    IOSScrollArea();

    /** VERTICAL, HORIZONTAL or both. */
    int type() const { return directions; }
    void setType(int type);
    /** The content, or the name of the parent's property that holds it. Any other value is ignored. */
    void setItem(const Value& item);
    /** Makes the present width and height those of the window. */
    void IOSScrollInit();
    /** Sets the content's size and the offsets of its start, and rests there. Call it again when the size changes. */
    void setItemSize(int zeroX, int zeroY, int width, int height);
    /** All of that at once, for content that begins at its corner. */
    void setUp(int type, const Ref<DisplayObject>& item, Point window, Point itemSize);
    int _item_w() const { return across->size; }
    int _item_h() const { return along->size; }
    Point zero() const { return { double(across->zero), double(along->zero) }; }

    // The offsets: equal to `zero` at the content's start, and smaller towards its end.
    double itemScrolX() const { return across->offset; }
    double itemScrolY() const { return along->offset; }
    void setItemScrolX(double x) { scrollTo(*across, x); }
    void setItemScrolY(double y) { scrollTo(*along, y); }
    /** Updates the content's clip rectangle; with `force`, to the given offsets, without moving the thumbs. */
    void setScrollRect(int x = 0, int y = 0, bool force = false);

    bool isHeld() const { return isDragged; } // by a finger

    Handler<> callBack; // the content has come to rest in one direction

    /** Goes back to 0 and takes no more touches until the next setItemSize. */
    void release();

private:
    struct Direction {
        int flag;
        double Point::*coordinate;
        Ref<ScrollAxis> axis;
        Ref<IOSScrollThumb> thumb;
    };

    void scrollTo(ScrollAxis& axis, double offset) const;

    void onPress(TouchEvent& event);
    void startDrag(const TouchEvent& event);
    void onMove(TouchEvent& event);
    void onFrame();
    /** How far the finger has moved since its press. */
    double dragged(const Direction& direction) const
    {
        return fingerPoint.*direction.coordinate - pressPoint.*direction.coordinate;
    }
    void onRelease(TouchEvent& event);
    void endDrag();

    void onScrollX() { showScroll(horizontal); }
    void onScrollY() { showScroll(vertical); }
    void showScroll(const Direction& direction);
    void onStop() { callBack(); }
    template <class Visitor> void eachScrolled(Visitor visit);

    const Ref<ScrollAxis> across;
    const Ref<ScrollAxis> along;
    Direction horizontal { HORIZONTAL, &Point::x, across, {} };
    Direction vertical { VERTICAL, &Point::y, along, {} };
    int directions = VERTICAL;
    Ref<Bitmap> box; // gives the area its size
    Ref<DisplayObject> item;

    bool isDragged = false;
    int finger = 0; // the one that drags
    Point pressPoint;
    Point fingerPoint;
};

}
