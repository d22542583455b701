/*
 * Scrolls content by shifting the clip rectangle on it, with one ScrollAxis for each direction
 * holding offset, window and size. A press at the parent starts a drag, moves only record where
 * the finger is, and the frame handler passes the distance to the axes. An axis reports back
 * through onScrollX or onScrollY, which renew the clip and set the thumb. Frame and stage handlers
 * are in place only during a drag, and endDrag takes them off.
 */
#include "IOSScrollArea.h"

#include "runtime/core/App.h"
#include "runtime/core/PropertyTable.h"
#include "runtime/display/Picture.h"

namespace game {

IOSScrollArea::IOSScrollArea()
    : across(make<ScrollAxis>(handler(this, &IOSScrollArea::onScrollX), handler(this, &IOSScrollArea::onStop)))
    , along(make<ScrollAxis>(handler(this, &IOSScrollArea::onScrollY), handler(this, &IOSScrollArea::onStop)))
    , box(make<Bitmap>(make<Picture>(2, 2)))
{
    add(box);
}

/** Visits the axes along which the area scrolls. */
template <class Visitor> void IOSScrollArea::eachScrolled(Visitor visit)
{
    for (auto* direction : { &horizontal, &vertical })
        if (directions & direction->flag)
            visit(*direction);
}

void IOSScrollArea::setType(int type)
{
    // The flags are 1 and 2, so the values from 1 to 3 are just the possible combinations and 0 is
    // refused.
    if (type < VERTICAL || type > (VERTICAL | HORIZONTAL))
        throw Error("Type must be 1, 2, or 1 | 2 (eg. 3)");
    directions = type;
}

void IOSScrollArea::setItem(const Value& item)
{
    // A name can only be looked up once the area has a parent; before that, or when the property
    // holds no display object, it throws.
    const auto content = item.isText() && parent() ? property(*parent(), item.text()) : item;
    if (auto* object = content.as<DisplayObject>())
        this->item = Ref<DisplayObject>(object);
    else if (item.isText())
        throw Error(item.toText() + " is not a valid DisplayObject");
}

void IOSScrollArea::IOSScrollInit()
{
    // The size is read before the scale is reset, then handed to the box: an area stretched to 300
    // ends with scale 1 and a box 300 wide.
    across->window = width();
    along->window = height();
    scaleX = scaleY = 1;
    box->setWidth(across->window);
    box->setHeight(along->window);
    box->visible = false;
}

void IOSScrollArea::setItemSize(int zeroX, int zeroY, int width, int height)
{
    // Content that still moves would otherwise be carried on from its new place.
    for (const auto& axis : { across, along })
        if (!isDragged && axis->isMoving())
            axis->settle();
    // Offset and zero are set together, so the content stands at its start. During a drag,
    // resumeDrag then gets the distance the finger has already covered.
    across->offset = across->zero = zeroX;
    along->offset = along->zero = zeroY;
    across->size = width;
    along->size = height;
    if (isDragged)
        eachScrolled([&](const Direction& direction) { direction.axis->resumeDrag(dragged(direction)); });
    setScrollRect();
    if (!parent())
        return;
    eachScrolled([&](Direction& direction) {
        // Each thumb is made once, when there is a parent to hold it; later calls only fit it to
        // the new size.
        if (!direction.thumb) {
            direction.thumb = make<IOSScrollThumb>(direction.axis, direction.flag == HORIZONTAL);
            parent()->addAt(direction.thumb, parent()->placeOf(*this));
        }
        direction.thumb->resetThumb(*this);
    });
    // Presses count only from here on, so an area without a parent at setItemSize doesn't react to
    // touches.
    parent()->onPress.add(handler(this, &IOSScrollArea::onPress));
}

void IOSScrollArea::setUp(int type, const Ref<DisplayObject>& item, Point window, Point itemSize)
{
    setWidth(window.x);
    setHeight(window.y);
    setType(type);
    setItem(item);
    IOSScrollInit();
    setItemSize(0, 0, static_cast<int>(itemSize.x), static_cast<int>(itemSize.y));
}

void IOSScrollArea::scrollTo(ScrollAxis& axis, double offset) const
{
    if (!isDragged)
        axis.setOffset(offset);
}

void IOSScrollArea::setScrollRect(int x, int y, bool force)
{
    if (force && !isDragged) {
        across->offset = x;
        along->offset = y;
    }
    // The clip is in the content's coordinates and moves against the offset: with zero 0 and
    // offset -120, it begins 120 pixels into the content.
    if (item)
        item->clipRectangle
            = Rectangle { across->zero - across->offset, along->zero - along->offset, across->window, along->window };
}

void IOSScrollArea::showScroll(const Direction& direction)
{
    setScrollRect();
    if (direction.thumb)
        direction.thumb->setPercent(direction.axis->percent());
}

void IOSScrollArea::onPress(TouchEvent& event)
{
    // A second finger can't take over a drag, but a new press of the same finger starts it afresh.
    if (isDragged && event.id != finger)
        return;
    endDrag();
    across->stop();
    along->stop();
    if (!item)
        return;
    // Offsets fall towards the end, so this brings content pulled past its start back to zero at
    // once. Content past its end stays where it is.
    for (const auto& axis : { across, along })
        axis->offset = std::min<double>(axis->offset, axis->zero);
    setScrollRect();
    // A press outside the area has also stopped the axes, so content beyond its end must be sent
    // back here or it would stay there.
    if (isOnStage() && bounds().contains(toLocal(event.stage)))
        startDrag(event);
    else
        eachScrolled([](const Direction& direction) {
            if (direction.axis->overshoot() != 0)
                direction.axis->settle();
        });
}

void IOSScrollArea::startDrag(const TouchEvent& event)
{
    isDragged = true;
    finger = event.id;
    pressPoint = fingerPoint = event.stage;
    const Point place { x, y };
    eachScrolled([&](const Direction& direction) {
        const auto& axis = direction.axis;
        axis->startDrag(axis->offset - place.*direction.coordinate + axis->zero);
    });
    app().onFrame.add(handler(this, &IOSScrollArea::onFrame));
    // On the way down: the finger may come onto something that lets no touch rise to the stage.
    app().stage->onMove.capture().add(handler(this, &IOSScrollArea::onMove));
    app().stage->onRelease.capture().add(handler(this, &IOSScrollArea::onRelease));
}

void IOSScrollArea::onMove(TouchEvent& event)
{
    if (event.id == finger)
        fingerPoint = event.stage;
}

void IOSScrollArea::onFrame()
{
    // However many moves arrive between two frames, the axes are dragged once, to the latest
    // point.
    eachScrolled([&](const Direction& direction) { direction.axis->drag(dragged(direction)); });
}

void IOSScrollArea::onRelease(TouchEvent& event)
{
    if (event.id != finger)
        return;
    endDrag();
    eachScrolled([](const Direction& direction) { direction.axis->endDrag(); });
}

void IOSScrollArea::endDrag()
{
    // This also runs when no drag is on, from onPress and release, so it must not rely on one.
    isDragged = false;
    app().onFrame.remove(handler(this, &IOSScrollArea::onFrame));
    app().stage->onMove.capture().remove(handler(this, &IOSScrollArea::onMove));
    app().stage->onRelease.capture().remove(handler(this, &IOSScrollArea::onRelease));
}

void IOSScrollArea::release()
{
    endDrag();
    if (parent())
        parent()->onPress.remove(handler(this, &IOSScrollArea::onPress));
    for (const auto& axis : { across, along }) {
        axis->stop();
        axis->setOffset(0);
    }
}

}
