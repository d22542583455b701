#pragma once

#include "BlendMode.h"
#include "ColorTransform.h"
#include "Filter.h"
#include "runtime/core/EventDispatcher.h"
#include "runtime/input/Cursor.h"
#include "runtime/input/TouchEvent.h"

#include <optional>

namespace rt {

class Canvas;
class Picture;
class Sprite;

/** Base of everything in the display tree. */
class DisplayObject : public EventDispatcher {
public:
    ~DisplayObject() override;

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
    std::optional<Rectangle> clipRectangle; // the only part that is shown; its corner is moved to the object's position
    std::string name;
    Filters filters;

    TouchSignal onPress;
    TouchSignal onMove;
    TouchSignal onRelease;
    TouchSignal onTap; // pressed and released on the same object
    TouchSignal onOver; // the finger or the mouse comes onto the object
    TouchSignal onOut;
    Signal<> onFocusIn; // the object gets the keyboard focus
    Signal<> onFocusOut;
    Signal<> onAddedToStage;
    Signal<> onRemovedFromStage;

    /**
     * The object is shown only where its mask is drawn; the mask itself is not shown. A mask outside the tree moves
     * with the object.
     */
    void setMask(const Ref<DisplayObject>& mask);
    const Ref<DisplayObject>& mask() const { return maskObject; }

    Sprite* parent() const { return container; }
    void removeFromParent();
    bool isOnStage() const;

    /** The size in the parent's coordinates. Setting it scales the object. */
    double width() const { return outerBounds().width; }
    double height() const { return outerBounds().height; }
    virtual void setWidth(double width);
    virtual void setHeight(double height);

    /** What the content covers, in the object's own coordinates. */
    virtual Rectangle bounds() const = 0;
    /** The bounds in the parent's coordinates. A clip rectangle counts as a whole, filters don't count. */
    Rectangle outerBounds() const { return placement().apply(clippedBounds()); }

    virtual bool covers(Point own) const { return bounds().contains(own); }
    /** The topmost object in here that takes a touch at this point; null when none does. */
    virtual DisplayObject* touched(Point own) { return mouseEnabled && covers(own) ? this : nullptr; }
    // The same for a point in the parent's coordinates, taking clip and mask into account.
    bool coversOuter(Point outer) const;
    DisplayObject* touchedOuter(Point outer);

    /** Visible, not fully transparent and not in use as a mask. Parents are not considered. */
    bool isSeen() const { return visible && alpha > 0 && maskedObjects == 0; }

    virtual Cursor cursorAt(Point) const { return useHandCursor ? Cursor::hand : Cursor::arrow; }
    /** The object's built-in reaction to a tap; it runs before the handlers. */
    virtual void tapped(Point) { }

    Matrix placement() const;
    Point toLocal(Point stage) const;
    Point toStage(Point own) const;

    /** Draws the content alone. */
    virtual void paint(Canvas& canvas) const = 0;
    /** The content with its filters applied, at this scale. Cached until it changes. */
    const Picture& filtered(Point scale) const;
    /** What the content covers together with its filters, in whole pixels. */
    Rectangle filteredBounds() const;
    /** From the mask's coordinates to the object's. */
    Matrix maskPlacement() const;

    /** Adds all that affects the object's look to the signature. */
    void sign(Signature& signature) const;

    const PropertyTable& properties() const override;

protected:
    virtual void signContent(Signature& signature) const = 0;
    EventDispatcher* above() const override;
    /** Fires the signal, for entering or leaving the stage, at the object and its children. */
    virtual void tellStage(Signal<> DisplayObject::*signal);

private:
    friend class Sprite;

    Rectangle clippedBounds() const { return clipRectangle ? *clipRectangle : bounds(); }
    bool isCutAt(Point own) const;
    bool hasSpecialLook() const;
    void signSpecialLook(Signature& signature) const;
    void signFiltered(Signature& signature) const;

    Sprite* container = nullptr;
    Ref<DisplayObject> maskObject;
    int maskedObjects = 0; // that have this one as their mask
    mutable Ref<Picture> filterPicture;
    mutable Signature filterSignature;
};

}
