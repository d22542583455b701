#pragma once

#include "BlendMode.h"
#include "runtime/core/EventSignal.h"
#include "runtime/display/ColorMatrixFilter.h"
#include "runtime/display/Geometry.h"
#include "runtime/display/Signature.h"

namespace rt::gpu {

class Painter;
class Sprite;
struct TouchEvent;

/** Scales, skews and rotates about the pivot, and moves the pivot to `at`. Angles are radians, clockwise. */
Matrix placed(Point at, Point pivot, Point scale, double rotation, Point skew = {});

/** Base of everything on the GPU stage. Angles are radians, clockwise. */
class Node : public Object {
public:
    double x = 0;
    double y = 0;
    double pivotX = 0; // the local point that is placed at x and y, and about which the object rotates and scales
    double pivotY = 0;
    double scaleX = 1;
    double scaleY = 1;
    double skewX = 0; // turns the vertical axis
    double skewY = 0; // turns the horizontal axis
    double rotation = 0;
    double alpha = 1;
    bool visible = true;
    bool touchable = true; // when false, neither the object nor its children take touches
    BlendMode blendMode = BlendMode::automatic;
    Ref<ColorMatrixFilter> filter;

    EventSignal<TouchEvent> onTouch; // the fingers that came down on the object, or on something in it

    Sprite* parent() const { return container; }
    void removeFromParent();

    /** The size in the parent's coordinates. Setting it scales the object. */
    double width() const { return placement().apply(bounds()).width; }
    double height() const { return placement().apply(bounds()).height; }
    void setWidth(double width);
    void setHeight(double height);

    /** What the object covers, in its own coordinates. */
    virtual Rectangle bounds() const = 0;
    /** What takes a touch at this point: the object, a descendant, or null. */
    virtual Node* touched(Point own);

    /** From the object's coordinates to its parent's. */
    Matrix placement() const
    {
        return placed({ x, y }, { pivotX, pivotY }, { scaleX, scaleY }, rotation, { skewX, skewY });
    }
    /** From the object's coordinates to those of the stage, or of its topmost ancestor. */
    Matrix stagePlacement() const;
    /** From the object's coordinates to the other object's. */
    Matrix placementIn(const Node& other) const { return stagePlacement().then(other.stagePlacement().inverse()); }
    Point toLocal(Point stage) const { return stagePlacement().undo(stage); }
    Point toStage(Point own) const { return stagePlacement().apply(own); }

    virtual void paint(Painter& painter) const = 0;
    /** Adds all that affects the object's look to the signature. */
    void sign(Signature& signature) const;

protected:
    virtual void signContent(Signature& signature) const = 0;

private:
    friend class Sprite;

    Sprite* container = nullptr;
    mutable std::size_t lastPlace = 0; // its index in the parent at the last search
};

}
