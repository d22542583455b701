/*
 * Moves display objects frame by frame from pooled records. getItem lends a record, registerFly
 * puts its object on the parent and starts the flight, and disposeFly takes the record back. An id
 * is the record's place in the pool and sits in either the unlocked or the locked list, while the
 * active list names the records that are flying.
 */
#include "TweenFly.h"

#include "runtime/core/Log.h"

#include <ranges>

namespace game {

namespace {

bool has(const std::vector<std::uint32_t>& ids, std::uint32_t id)
{
    return std::find(ids.begin(), ids.end(), id) != ids.end();
}

void show(DisplayObject& object, double x, double y, double scale, double alpha)
{
    object.x = x;
    object.y = y;
    object.scaleX = object.scaleY = scale;
    object.alpha = alpha;
}

/** Moves the object by one frame and returns whether it has arrived. */
bool advance(const ItemFly& item)
{
    auto& object = *item.flyDisplay;
    const double dx = item.endX - object.x, dy = item.endY - object.y, distance = std::hypot(dx, dy);
    const bool isUniform = item.type == TweenFly::TYPE_UNIFORM;
    // A uniform flight lands when the rest is no longer than one step, which also keeps a distance
    // of zero out of the division below. An eased one would only creep closer, so it jumps to the
    // end from less than 2 pixels away on both axes.
    if (isUniform ? distance <= item.speed : std::abs(dx) < 2 && std::abs(dy) < 2) {
        show(object, item.endX, item.endY, item.endScale, item.endAlpha);
        return true;
    }
    // With 100 pixels to go, a uniform speed of 10 covers 10 and then 10 again, while an eased
    // speed of 0.2 covers 20 and then 16. Scale and opacity change by the same share of what is
    // left.
    const double part = isUniform ? item.speed / distance : item.speed;
    show(object, object.x + dx * part, object.y + dy * part, object.scaleX + (item.endScale - object.scaleX) * part,
        object.alpha + (item.endAlpha - object.alpha) * part);
    return false;
}

}

TweenFly::TweenFly()
{
    for (int i = 0; i < defaultItemPoolLength; ++i)
        addItem();
    app().onFrame.add(handler(this, &TweenFly::onEnterFrame));
}

void TweenFly::addItem()
{
    const auto id = static_cast<std::uint32_t>(_flyItemPoolVct.size());
    _flyItemPoolVct.push_back(make<ItemFly>(id));
    _unlockItemIDVct.push_back(id);
}

Ref<ItemFly> TweenFly::getItem()
{
    if (_unlockItemIDVct.empty())
        addItem();
    const auto id = _unlockItemIDVct.back();
    _unlockItemIDVct.pop_back();
    _lockingItemIDVct.push_back(id);
    return _flyItemPoolVct[id];
}

void TweenFly::disposeFly(std::uint32_t id)
{
    // Only a lent record gets past this, so giving one back twice doesn't put its id in the
    // unlocked list twice.
    if (!std::erase(_lockingItemIDVct, id))
        return;
    std::erase(_activeItemIDVct, id);
    _flyItemPoolVct[id]->dispose();
    _unlockItemIDVct.push_back(id);
}

void TweenFly::registerFly(std::uint32_t id)
{
    if (id >= _flyItemPoolVct.size() || has(_activeItemIDVct, id))
        return;
    const auto& item = *_flyItemPoolVct[id];
    if (!item.parent || !item.flyDisplay)
        return;
    item.parent->add(item.flyDisplay);
    show(*item.flyDisplay, item.startX, item.startY, item.startScale, item.startAlpha);
    item.flyDisplay->visible = true;
    _activeItemIDVct.push_back(id);
}

void TweenFly::onEnterFrame()
{
    const auto flying = _activeItemIDVct; // a copy, as end functions begin and end flights
    for (const auto id : flying | std::views::reverse) {
        const auto item = _flyItemPoolVct[id];
        // An end function called earlier in this frame may have stopped this flight, though the
        // copy still lists it.
        if (!has(_activeItemIDVct, id) || !advance(*item))
            continue;
        // Done before the call, so that the end function can register the same record again. The
        // record stays lent until disposeFly.
        std::erase(_activeItemIDVct, id);
        attempt([&] { item->compCallBackFun(*item); });
    }
}

}
