#pragma once

#include "ViewItem.h"

namespace game {

/** The settings of one layer of the view. */
struct LayerRow {
    const char* name;
    int pow; // layers of a higher weight lie above
    bool isEvt = true; // can take touches
    bool isClean = true; // emptied when the windows are closed
    bool single = true; // shows one screen at a time
    std::vector<std::string> showDown = {}; // the layers below that keep taking touches while this one is on top
};

/** A layer of the view. */
class ViewContain final : public Sprite {
public:
    explicit ViewContain(const LayerRow& row);

    const LayerRow row;

    void addView(const Ref<ViewItem>& item) { items.push_back(item); }
    /** Closes the screen first. */
    void removeView(ViewItem& item);

    void showView(ViewItem& item);
    void hideView(ViewItem& item, bool force = false);
    /** Hides everything. A screen that fails to close does not keep the others open. */
    void CleanView(bool force = false);
    /** The first screen that is shown, or null. */
    Ref<ViewItem> GetCurrentActiveViewItem() const;

    /** When false, touches go to the layers below. */
    void takeTouches(bool takes) { mouseEnabled = mouseChildren = takes; }

private:
    /** The child index for a screen: on top, but below screens of a higher weight. */
    int placeFor(const ViewItem& item) const;

    std::vector<Ref<ViewItem>> items; // in the order in which they were registered
};

}
