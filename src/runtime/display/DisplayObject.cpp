/*
 * Places display objects, finds what a touch hits and caches filtered pictures. Nearly all
 * geometry rests on placement(), which leads from an object's own coordinates to its parent's:
 * touches undo it, and chains of it lead to the stage or from a mask to the masked object. The
 * cache rests on signatures, numbers gathered from all that affects the look, so a change needs no
 * notice but must show in the signature.
 */
#include "DisplayObject.h"

#include "Canvas.h"
#include "Picture.h"
#include "runtime/core/App.h"
#include "runtime/core/PropertyTable.h"

#include <numbers>

namespace rt {

// The table is built on the first call and continues that of Object. Width and height are written
// through their setters and so end up in the scales; buttonMode is a second name for
// useHandCursor.
const PropertyTable& DisplayObject::properties() const
{
    static const PropertyTable table(Object::properties(),
        {
            { "x", &DisplayObject::x },
            { "y", &DisplayObject::y },
            { "scaleX", &DisplayObject::scaleX },
            { "scaleY", &DisplayObject::scaleY },
            { "rotation", &DisplayObject::rotation },
            { "rotationY", &DisplayObject::rotationY },
            { "alpha", &DisplayObject::alpha },
            { "visible", &DisplayObject::visible },
            { "mouseEnabled", &DisplayObject::mouseEnabled },
            { "useHandCursor", &DisplayObject::useHandCursor },
            { "buttonMode", &DisplayObject::useHandCursor },
            { "name", &DisplayObject::name },
            { "filters", &DisplayObject::filters },
            { "width", &DisplayObject::width, &DisplayObject::setWidth },
            { "height", &DisplayObject::height, &DisplayObject::setHeight },
        });
    return table;
}

// Gives the mask back, or its count would stay above 0 and keep it hidden and untouchable.
DisplayObject::~DisplayObject() { setMask({}); }

void DisplayObject::setMask(const Ref<DisplayObject>& mask)
{
    // The walk starts at the object itself, so it can't be its own mask either. It throws before
    // anything has changed.
    for (const auto* holder = this; mask && holder; holder = holder->container)
        if (holder == mask.get())
            throw Error("an object can't be the mask of what it holds");
    // The counts let one mask serve several objects: it can be seen again once the last of them
    // lets go.
    if (maskObject)
        --maskObject->maskedObjects;
    maskObject = mask;
    if (maskObject)
        ++maskObject->maskedObjects;
}

void DisplayObject::removeFromParent()
{
    if (container)
        container->remove(*this);
}

EventDispatcher* DisplayObject::above() const { return container; }

bool DisplayObject::isOnStage() const
{
    const auto* top = this;
    while (top->container)
        top = top->container;
    return top == app().stage.get();
}

void DisplayObject::tellStage(Signal<> DisplayObject::*signal) { (this->*signal)(); }

void DisplayObject::setWidth(double width)
{
    // Content without a width keeps its scale, as no factor could widen it. Content 50 wide that
    // is set to 100 gets scaleX 2.
    if (const double own = clippedBounds().width; own > 0)
        scaleX = width / own;
}

void DisplayObject::setHeight(double height)
{
    if (const double own = clippedBounds().height; own > 0)
        scaleY = height / own;
}

Matrix DisplayObject::placement() const
{
    constexpr double degree = std::numbers::pi / 180;
    Matrix place { scaleX, 0, 0, scaleY, x, y };
    // The turn about the vertical axis only narrows the object: at 60 degrees to half its width.
    if (rotationY != 0)
        place.a *= std::cos(rotationY * degree);
    if (rotation != 0) {
        const double cosine = std::cos(rotation * degree), sine = std::sin(rotation * degree);
        // Scales first, then rotates, so the scales act along the object's own axes.
        place = { place.a * cosine, place.a * sine, -scaleY * sine, scaleY * cosine, x, y };
    }
    if (!clipRectangle)
        return place;
    // Moves the clip's corner to x, y. With scaleX 2, x 100 and a clip starting at 10, tx becomes
    // 100 - 20 = 80, and the corner lands at 10 * 2 + 80 = 100.
    const auto corner = place.apply(Point { -clipRectangle->x, -clipRectangle->y });
    place.tx = corner.x;
    place.ty = corner.y;
    return place;
}

Point DisplayObject::toLocal(Point stage) const
{
    // The parents' placements are undone first, from the top of the tree down; toStage() goes the
    // other way.
    return placement().undo(container ? container->toLocal(stage) : stage);
}

Point DisplayObject::toStage(Point own) const
{
    const auto above = placement().apply(own);
    return container ? container->toStage(above) : above;
}

Point TouchEvent::local() const { return currentTarget ? currentTarget->toLocal(stage) : stage; }

namespace {

Matrix stagePlacement(const DisplayObject& object)
{
    auto place = object.placement();
    for (const DisplayObject* parent = object.parent(); parent; parent = parent->parent())
        place = place.then(parent->placement());
    return place;
}

}

// Needs a mask, which callers check. Without a parent, the mask's placement counts in the object's
// own coordinates, so it follows the object; otherwise the way leads over the stage.
Matrix DisplayObject::maskPlacement() const
{
    if (!maskObject->parent())
        return maskObject->placement();
    return stagePlacement(*maskObject).then(stagePlacement(*this).inverse());
}

bool DisplayObject::isCutAt(Point own) const
{
    // Asks covers(), because coversOuter() refuses any object that is in use as a mask.
    return (clipRectangle && !clipRectangle->contains(own))
        || (maskObject && !maskObject->covers(maskPlacement().undo(own)));
}

bool DisplayObject::coversOuter(Point outer) const
{
    const auto own = placement().undo(outer);
    return visible && maskedObjects == 0 && !isCutAt(own) && covers(own);
}

DisplayObject* DisplayObject::touchedOuter(Point outer)
{
    const auto own = placement().undo(outer);
    return visible && maskedObjects == 0 && !isCutAt(own) ? touched(own) : nullptr;
}

void DisplayObject::sign(Signature& signature) const
{
    for (const double field : { x, y, scaleX, scaleY, rotation, alpha })
        signature.add(field);
    if (hasSpecialLook())
        signSpecialLook(signature);
    signFiltered(signature);
}

bool DisplayObject::hasSpecialLook() const
{
    return rotationY != 0 || blendMode != BlendMode::normal || clipRectangle || maskObject || !colorTransform.isPlain();
}

void DisplayObject::signSpecialLook(Signature& signature) const
{
    signature.add(rotationY);
    signature.add(int(blendMode));
    colorTransform.sign(signature);
    if (clipRectangle)
        for (const double side : { clipRectangle->x, clipRectangle->y, clipRectangle->width, clipRectangle->height })
            signature.add(side);
    if (!maskObject)
        return;
    // The mask's place relative to the object counts, so moving either of them alone changes the
    // signature.
    const auto place = maskPlacement();
    for (const double part : { place.a, place.b, place.c, place.d, place.tx, place.ty })
        signature.add(part);
    maskObject->signContent(signature);
}

void DisplayObject::signFiltered(Signature& signature) const
{
    for (const auto& filter : filters) {
        // The type keeps apart two kinds of filter that add the same numbers.
        signature.add(typeid(*filter).hash_code());
        filter->sign(signature);
    }
    signContent(signature);
}

Rectangle DisplayObject::filteredBounds() const
{
    const auto area = bounds();
    int margin = 0;
    // Margins add up, since each filter works on the result of the one before. Content from 0.5 to
    // 10.5 with a margin of 3 reaches from -3 to 14.
    for (const auto& filter : filters)
        margin += filter->margin();
    const double left = std::floor(area.x) - margin, top = std::floor(area.y) - margin;
    return { left, top, std::ceil(area.x + area.width) + margin - left,
        std::ceil(area.y + area.height) + margin - top };
}

const Picture& DisplayObject::filtered(Point scale) const
{
    Signature signature;
    signature.add(scale.x);
    signature.add(scale.y);
    // Position, rotation and alpha are left out, so an object that only moves or fades keeps its
    // picture.
    signFiltered(signature);
    if (filterPicture && filterSignature == signature)
        return *filterPicture;
    const auto area = filteredBounds();
    filterPicture = make<Picture>(std::ceil(area.width * scale.x), std::ceil(area.height * scale.y));
    // Shifts the area's corner, which may be negative because of the margin, to the picture's
    // first pixel.
    Canvas canvas(*filterPicture, { scale.x, 0, 0, scale.y, -area.x * scale.x, -area.y * scale.y });
    paint(canvas);
    for (const auto& filter : filters)
        filter->apply(*filterPicture, scale.x);
    filterSignature = signature;
    return *filterPicture;
}

}
