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

/** Stretches, skews and turns about the pivot, and brings it to the given point. Angles are radians, clockwise. */
Matrix placed(Point at, Point pivot, Point scale, double rotation, Point skew = {});

/** Everything on the GPU stage. Angles are radians, clockwise. */
class Node : public Object {
public:
    double x = 0;
    double y = 0;
    double pivotX = 0; // the own point that stands at x and y, and about which the object turns and grows
    double pivotY = 0;
    double scaleX = 1;
    double scaleY = 1;
    double skewX = 0; // turns the vertical axis
    double skewY = 0; // turns the horizontal axis
    double rotation = 0;
    double alpha = 1;
    bool visible = true;
    bool touchable = true; // when not set, neither the object nor what it holds takes touches
    BlendMode blendMode = BlendMode::automatic;
    Ref<ColorMatrixFilter> filter;

    EventSignal<TouchEvent> onTouch; // the fingers that came down on the object, or on something in it

    Sprite* parent() const { return container; }
    void removeFromParent();

    /** The size as the parent sees it. Setting it stretches the object. */
    double width() const { return placement().apply(bounds()).width; }
    double height() const { return placement().apply(bounds()).height; }
    void setWidth(double width);
    void setHeight(double height);

    /** What the object covers, in its own coordinates. */
    virtual Rectangle bounds() const = 0;
    /** What takes a touch at this point: the object, something in it, or nothing. */
    virtual Node* touched(Point own);

    /** From the own coordinates to those of the parent. */
    Matrix placement() const
    {
        return placed({ x, y }, { pivotX, pivotY }, { scaleX, scaleY }, rotation, { skewX, skewY });
    }
    /** From the own coordinates to those of the stage, or of the topmost object that holds this one. */
    Matrix stagePlacement() const;
    /** From the own coordinates to those of the other object. */
    Matrix placementIn(const Node& other) const { return stagePlacement().then(other.stagePlacement().inverse()); }
    Point toLocal(Point stage) const { return stagePlacement().undo(stage); }
    Point toStage(Point own) const { return stagePlacement().apply(own); }

    virtual void paint(Painter& painter) const = 0;
    /** Adds everything that shows. */
    void sign(Signature& signature) const;

protected:
    virtual void signContent(Signature& signature) const = 0;

private:
    friend class Sprite;

    Sprite* container = nullptr;
    mutable std::size_t lastPlace = 0; // in the container, when it was looked for last
};

}
