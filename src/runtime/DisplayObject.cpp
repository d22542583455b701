/*
 * Places an object within its parent, converts points between its own coordinates and the stage,
 * and keeps a picture of its filtered content. `placement` is the one source of the geometry: the
 * conversions climb the chain of containers and apply it at each level. The filtered picture is
 * guarded by a signature of the filters and the content, so it is painted again only when these
 * differ.
 */
#include "DisplayObject.h"

#include "App.h"
#include "Canvas.h"
#include "Picture.h"
#include "PropertyTable.h"

#include <numbers>

namespace rt {

const PropertyTable& DisplayObject::properties() const
{
    // Built on the first call and shared by all objects. Width and height go through their
    // setters, since they are derived from the bounds and not stored.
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
            { "name", &DisplayObject::name },
            { "filters", &DisplayObject::filters },
            { "width", &DisplayObject::width, &DisplayObject::setWidth },
            { "height", &DisplayObject::height, &DisplayObject::setHeight },
        });
    return table;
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
    // Climbs to the root, so an object in a tree that is not attached to the stage gives false
    // even though it has a parent.
    while (top->container)
        top = top->container;
    return top == app().stage.get();
}

void DisplayObject::tellStage(Signal<> DisplayObject::*signal) { (this->*signal)(); }

void DisplayObject::setWidth(double width)
{
    // An object without any width keeps its scale, which avoids a division by zero. With bounds 50
    // wide, a width of 100 sets the scale to 2.
    if (const double own = bounds().width; own > 0)
        scaleX = width / own;
}

void DisplayObject::setHeight(double height)
{
    if (const double own = bounds().height; own > 0)
        scaleY = height / own;
}

Matrix DisplayObject::placement() const
{
    if (rotation == 0)
        return { scaleX, 0, 0, scaleY, x, y };
    const double angle = rotation * std::numbers::pi / 180, cosine = std::cos(angle), sine = std::sin(angle);
    return { scaleX * cosine, scaleX * sine, -scaleY * sine, scaleY * cosine, x, y };
}

Point DisplayObject::toLocal(Point stage) const
{
    // The outermost container's placement is undone first and the object's own last, the reverse
    // of `toStage`.
    return placement().undo(container ? container->toLocal(stage) : stage);
}

Point DisplayObject::toStage(Point own) const
{
    const auto above = placement().apply(own);
    return container ? container->toStage(above) : above;
}

Point TouchEvent::local() const { return currentTarget ? currentTarget->toLocal(stage) : stage; }

void DisplayObject::sign(Signature& signature) const
{
    for (const double field : { x, y, scaleX, scaleY, rotation, alpha })
        signature.add(field);
    signFiltered(signature);
}

void DisplayObject::signFiltered(Signature& signature) const
{
    for (const auto& filter : filters)
        filter->sign(signature);
    signContent(signature);
}

Point DisplayObject::filteredAt() const
{
    const auto area = bounds();
    int margin = 0;
    for (const auto& filter : filters)
        margin += filter->margin();
    // Rounds down to whole pixels and leaves room for the margins of all filters together: a left
    // edge of 2.5 with a margin of 4 gives -2.
    return { std::floor(area.x) - margin, std::floor(area.y) - margin };
}

const Picture& DisplayObject::filtered() const
{
    Signature signature;
    // Position, scale, rotation and opacity are left out, so moving or fading the object keeps the
    // picture.
    signFiltered(signature);
    if (filterPicture && filterSignature == signature)
        return *filterPicture;
    const auto area = bounds();
    const auto at = filteredAt();
    // As much room on the right and below as on the left and above.
    filterPicture = make<Picture>(std::ceil(area.x + area.width) + std::floor(area.x) - 2 * at.x,
        std::ceil(area.y + area.height) + std::floor(area.y) - 2 * at.y);
    // Shifts the content so that the point `filteredAt` falls on the picture's corner. Whoever
    // draws the picture must put it back at that point.
    Canvas canvas(*filterPicture, { .tx = -at.x, .ty = -at.y });
    paint(canvas);
    for (const auto& filter : filters)
        filter->apply(*filterPicture);
    filterSignature = signature;
    return *filterPicture;
}

}
