/*
 * Hands out the current set of options and recycles replaced ones through a stack of spares.
 */
#include "switchGenDisplay.h"

namespace game {

GenListDspItem& switchGenDisplay::getItem()
{
    if (item)
        return *item;
    if (spare.empty())
        spare.push_back(make<GenListDspItem>());
    item = spare.back();
    spare.pop_back();
    item->clearStyle(); // another player may have logged in since it was stored
    return *item;
}

void switchGenDisplay::replaceItem(const Ref<GenListDspItem>& other)
{
    if (!other || other == item)
        return;
    if (item) {
        item->clearStyle();
        spare.push_back(item);
    }
    // An item in use must not stay among the spares, or `getItem` could later hand it out and
    // clear it.
    std::erase(spare, other);
    item = other;
}

void switchGenDisplay::clearStyle()
{
    if (item)
        item->clearStyle();
}

}
