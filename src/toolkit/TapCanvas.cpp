/*
 * Paints art and texts into one bitmap and finds the area that a tap falls on. The paint methods
 * all end in paintObject, which draws into the current picture. A press stores its point, moves
 * may mark the touch as a drag, and a tap looks for an area only if it wasn't one. Since reset
 * discards picture and areas together, both have to be set up again after it.
 */
#include "TapCanvas.h"

#include "FittedText.h"
#include "UIMakerFunction.h"
#include "services/Drawing.h"

namespace game {

TapCanvas::TapCanvas(Point size, std::uint32_t fill)
{
    reset(size, fill);
    add(bitmap);
    onPress.add(handler(this, &TapCanvas::startTouch));
    onMove.add(handler(this, &TapCanvas::followTouch));
    onTap.add(handler(this, &TapCanvas::endTouch));
}

void TapCanvas::reset(Point size, std::uint32_t fill)
{
    // Any fill whose top byte is below 0xFF asks for a transparent picture. The picture is a new
    // object, so a reference taken from picture() earlier is no longer the one on show.
    bitmap->picture = make<Picture>(size.x, size.y, fill >> 24 != 0xFF, fill);
    areas.clear();
}

Rectangle TapCanvas::paintArt(const std::string& className, const Rectangle& area, double opacity)
{
    return paintObject(BaseFun::GetObjByClassName(className), area, opacity);
}

Rectangle TapCanvas::paintPicture(const Ref<Picture>& source, const Rectangle& area, double opacity)
{
    return paintObject(source ? make<Bitmap>(source) : nullptr, area, opacity);
}

Rectangle TapCanvas::paintText(const std::string& markup, const TextFormat& format, const Rectangle& band)
{
    const auto text = fittedText(BaseFun::createStrCacheBmd(markup, format), band.width);
    // A text 60 wide in a band 100 wide starts 20 pixels in.
    return paintPicture(text,
        { band.x + (band.width ? half(band.width - text->width) : 0),
            band.y + (band.height ? half(band.height - text->height) : 0) });
}

Rectangle TapCanvas::paintLines(const std::string& markup, const TextFormat& format, Point at, double width)
{
    return paintPicture(BaseFun::createStrCacheBmd(markup, format, {}, width), { at.x, at.y });
}

Rectangle TapCanvas::paintObject(const Ref<DisplayObject>& source, const Rectangle& area, double opacity)
{
    const auto painted
        = BaseFun::drawInto(picture(), source, area, { .colorTransform = { .alphaMultiplier = opacity } });
    return painted ? painted->area : Rectangle();
}

void TapCanvas::startTouch(TouchEvent& event)
{
    pressPoint = event.stage;
    isDragged = false;
}

void TapCanvas::followTouch(TouchEvent& event)
{
    // Once set, this lasts until the next press: with the default slack, a finger that strays 15
    // pixels and comes back still drags.
    isDragged = isDragged || std::hypot(event.stage.x - pressPoint.x, event.stage.y - pressPoint.y) > slack;
}

void TapCanvas::endTouch(TouchEvent& event)
{
    // The end point counts as a move too, so a touch that ends too far away is no tap even if no
    // move came before.
    followTouch(event);
    if (isDragged || event.target.get() != this)
        return;
    // Areas are kept in the canvas's own coordinates, so they still match when the canvas has been
    // scrolled.
    const auto point = toLocal(event.stage);
    const auto hit = std::ranges::find_if(
        areas, [&](const Area& area) { return UIMakerFunction::IsMouseInArea(point, area.place); });
    if (hit != areas.end())
        Handler<>(hit->onTapped)(); // a copy, as it may reset the canvas
}

}
