#pragma once

#include "BlendMode.h"
#include "ColorTransform.h"
#include "Cursor.h"
#include "EventDispatcher.h"
#include "Filter.h"
#include "TouchEvent.h"

#include <optional>

namespace rt {

class Canvas;
class Picture;
class Sprite;

/** Everything that can be seen. */
class DisplayObject : public EventDispatcher {
public:
    double x = 0;
    double y = 0;
    double scaleX = 1;
    double scaleY = 1;
    double rotation = 0; // degrees, clockwise
    double rotationY = 0; // degrees about the vertical axis: at 90 the object is seen from its side
    double alpha = 1;
    bool visible = true;
    bool mouseEnabled = true;
    bool useHandCursor = false;
    BlendMode blendMode = BlendMode::normal;
    ColorTransform colorTransform;
    std::optional<Rectangle> clipRectangle; // the only part that shows; its corner comes to the object's own place
    Ref<DisplayObject> mask; // the object shows only where this one has a shape; it need not be in the tree
    std::string name;
    Filters filters;

    TouchSignal onPress;
    TouchSignal onMove;
    TouchSignal onRelease;
    TouchSignal onTap; // pressed and released on the same object
    TouchSignal onOver; // the finger or the mouse comes onto the object
    TouchSignal onOut;
    Signal<> onFocusIn; // keys and typed text come to the object
    Signal<> onFocusOut;
    Signal<> onAddedToStage;
    Signal<> onRemovedFromStage;

    Sprite* parent() const { return container; }
    void removeFromParent();
    bool isOnStage() const;

    /** The size as the parent sees it. Setting it stretches the object. */
    double width() const { return placement().apply(bounds()).width; }
    double height() const { return placement().apply(bounds()).height; }
    virtual void setWidth(double width);
    virtual void setHeight(double height);

    /** What the object covers, in its own coordinates. */
    virtual Rectangle bounds() const = 0;
    virtual bool covers(Point own) const { return bounds().contains(own); }
    /** The topmost object in here that takes a touch at this point; nothing when none does. */
    virtual DisplayObject* touched(Point own) { return mouseEnabled && covers(own) ? this : nullptr; }

    virtual Cursor cursorAt(Point) const { return useHandCursor ? Cursor::hand : Cursor::arrow; }
    /** What the object itself does when it is tapped, before its handlers hear of it. */
    virtual void tapped(Point) { }

    Matrix placement() const;
    Point toLocal(Point stage) const;
    Point toStage(Point own) const;

    virtual void paint(Canvas& canvas) const = 0;
    /** The content behind its filters, and where this picture belongs. Made anew only when either changes. */
    const Picture& filtered() const;
    Point filteredAt() const;

    /** Adds everything that shows. */
    void sign(Signature& signature) const;

    const PropertyTable& properties() const override;

protected:
    virtual void signContent(Signature& signature) const = 0;
    EventDispatcher* above() const override;
    /** Tells the object, and what it holds, that it came onto the stage or left it. */
    virtual void tellStage(Signal<> DisplayObject::*signal);

private:
    friend class Sprite;

    void signFiltered(Signature& signature) const;

    Sprite* container = nullptr;
    mutable Ref<Picture> filterPicture;
    mutable Signature filterSignature;
};

}
