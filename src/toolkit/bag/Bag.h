#pragma once

#include "ETBag.h"
#include "Prop.h"

#include "toolkit/IOSScrollArea.h"

namespace game {

/** How many cells a grid has at least, and the gaps between them in pixels. */
struct CfgBagStyle {
    int rows = 1;
    int cloums = 1;
    int spaceW = 0;
    int spaceH = 0;
};

/**
 * Shows props in cells that scroll. A tap on one posts the notice "selectprop" of the module "bag", which does not say
 * from which grid it comes. After init, set `cfg`, call setStyle, and call refresh with every new list.
 */
class Bag final : public CUi {
public:
    void init() override;
    void release() override;
    // A sleeping grid has no cells. They come back with the first refresh after it woke up.
    void sleep() override { dropCells(); }
    void wakeup() override { isAwake = true; }
    /** Shows the list from its start. An empty one keeps the scroll position. */
    void refresh() override;

    CfgBagStyle cfg;
    /** Shared with the list's owner. The grid removes empty entries from it. */
    std::shared_ptr<PropList> propDataArr;

    /** Scrolls vertically or horizontally. Without a size of its own, the view fits the cells of `cfg`. */
    void setStyle(int scrollType = IOSScrollArea::VERTICAL, int viewWidth = -100, int viewHeight = -100);
    /** The place and size of the content, in a view that is made a little smaller than it. */
    void SetItenSize(int x, int y, int width, int height);

    /** Redraws one entry. */
    void refreshPropDataByIndex(int index);
    /** Empties the entry, and closes the gap among the cells. The other entries keep their places until refresh. */
    void deletePropByIndex(int index);
    void deletePropByRC(int row, int column) { deletePropByIndex(row * columns() + column); }

    /** The cell that was touched last. */
    const Ref<Prop>& NowData() const { return curSelectedProp; }
    /** How far the player has scrolled, in whichever direction. */
    double scrollX() const;
    /** Limited to the end of the list, which may have become shorter. */
    void setScrollX(double offset);
    /** Where a cell is on the content. */
    Rectangle getPropLocal(int place) const;

private:
    int rows() const { return std::max(1, cfg.rows); }
    int columns() const { return std::max(1, cfg.cloums); }
    // Cells fill one line after another, and the lines scroll.
    bool isVertical() const { return huaDongType != IOSScrollArea::HORIZONTAL; }
    int lineLength() const { return isVertical() ? columns() : rows(); }
    int leastLines() const { return isVertical() ? rows() : columns(); }
    Point sizeOf(int lines) const;

    void layOut(int lines);
    Ref<Prop> makeCell();
    void place(Prop& cell, int place) const;
    void fitContent(int lines) const;
    void fillCells();
    Ref<StructPropData> entry(int index) const;
    bool isDeleted(int index) const;
    void closeGap(int emptied) const;
    void dropCells();

    void onPress(TouchEvent& event);
    void onMove(TouchEvent& event);
    void onRelease(TouchEvent& event);
    void endPress();
    void select(Prop& chosen);

    bool isAwake = false;
    int huaDongType = IOSScrollArea::VERTICAL;
    Ref<Sprite> mainContain;
    Ref<Bitmap> backBm; // takes the touches between the cells
    Ref<IOSScrollArea> iosscrollArea;
    std::vector<Ref<Prop>> propDict; // all cells by their index
    int maxOnePagePropNum = 0; // the cells that show; the others wait for a longer list
    std::vector<int> deletePropArr; // indexes that were emptied since the last refresh

    Ref<Prop> curSelectedProp;
    int finger = 0;
    Point mouseDownPos;
    bool isMouseMove = false; // the touch has become a drag
};

}
