/*
 * Shows and hides the screens of one layer, keeping its children in step with the items' states. A
 * screen is added before it opens, after the others have been hidden if the layer shows one at a
 * time. Opening may fail or be called off from within, and either way the screen is taken off
 * again.
 */
#include "ViewContain.h"

#include "runtime/core/Log.h"

namespace game {

ViewContain::ViewContain(const LayerRow& row)
    : row(row)
{
    name = row.name;
    takeTouches(row.isEvt);
}

void ViewContain::removeView(ViewItem& item)
{
    item.setState(ViewItem::STATE_CLOSE);
    remove(*item.instance);
    std::erase_if(items, [&](const auto& own) { return own.get() == &item; });
}

void ViewContain::showView(ViewItem& item)
{
    if (item.state() == ViewItem::STATE_WORK) {
        item.instance->refresh();
        return;
    }
    if (row.single)
        for (const auto& other : std::vector(items))
            hideView(*other);
    addAt(item.instance, placeFor(item));
    try {
        item.setState(ViewItem::STATE_WORK);
    } catch (...) {
        // A half-built screen would cover the game for good, as only a shown screen can be hidden.
        remove(*item.instance);
        // Still closed means that `init` failed, so what it had built is released; a screen that
        // failed to awaken stays asleep.
        if (item.state() == ViewItem::STATE_CLOSE)
            attempt([&] { item.instance->release(); });
        throw;
    }
    // A screen may find, while it opens, that there is nothing to show.
    if (item.wantedMeanwhile() != ViewItem::STATE_WORK) {
        item.setState(item.wantedMeanwhile());
        remove(*item.instance);
    }
}

void ViewContain::hideView(ViewItem& item, bool force)
{
    // Read before the state changes. A screen hidden from within its own opening is not yet at
    // work, and `showView` takes it off afterwards.
    const bool isShown = item.state() == ViewItem::STATE_WORK;
    const bool sleeps = item.keep && (!force || item.never);
    item.setState(sleeps ? ViewItem::STATE_SLEEP : ViewItem::STATE_CLOSE);
    if (isShown) // and not just about to open
        remove(*item.instance);
}

void ViewContain::CleanView(bool force)
{
    for (const auto& item : std::vector(items))
        attempt([&] { hideView(*item, force); });
}

Ref<ViewItem> ViewContain::GetCurrentActiveViewItem() const
{
    for (const auto& item : items)
        if (item->state() == ViewItem::STATE_WORK)
            return item;
    return {};
}

// With weights 10 and 12 shown at indexes 0 and 1, a screen of weight 11 gets min(2, 1) = 1, while
// another of weight 12 goes on top.
int ViewContain::placeFor(const ViewItem& item) const
{
    int place = static_cast<int>(children().size());
    for (const auto& other : items)
        if (other->state() == ViewItem::STATE_WORK && other->pow > item.pow)
            place = std::min(place, placeOf(*other->instance));
    return place;
}

}
