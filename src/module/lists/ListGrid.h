#pragma once

#include "CellRender.h"
#include "DG.h"
#include "TurnPage.h"

#include "toolkit/IOSScrollArea.h"

namespace game {

/**
 * The rows of a table screen. One page of rows is painted into one scrolling picture, with the page bar below the last
 * row. The grid positions itself under the header. A "slot" is a row's position on the page, an "index" its position in
 * the whole list.
 */
class ListGrid final : public Sprite {
public:
    struct Setup {
        CfgList sizes = {};
        std::vector<DGColumn> columns = {};
        std::function<Ref<CellRender>(const DGColumn&)> makeRender = {};
        /** The background art of each row, under a transparent page. If empty, lines separate the rows. */
        std::string rowBackArt = {};
    };

    explicit ListGrid(Setup setup);

    DG dg;
    const Ref<Sprite> listContain = make<Sprite>(); // its children scroll with the page
    const Ref<IOSScrollArea> iosScrollArea = make<IOSScrollArea>();

    Handler<> onPageDrawn; // after a page is drawn and scrolled to its top
    Handler<> onPageTurn; // on a tap on the page bar, before the new page is drawn

    /** Sets the rows in display order; call it again after a sort. `setCurPageListData` must follow. */
    template <class Row> void setRows(const std::vector<Ref<Row>>& all) { takeRows({ all.begin(), all.end() }); }
    void setCurPageListData(int page = 0);
    /** Repaints one cell. Does nothing for a slot without a row. */
    void drawCell(int slot, int column);
    Ref<CellRender> renderAt(int slot, int column);
    /** The page's picture; null before the first `setRows` and after `sleep`. */
    const Ref<Picture>& listBmd() const { return listBm->picture; }

    /** Handles a tap at a point in the parent. Returns the tapped row's slot; a tap on the page bar turns the page. */
    std::optional<int> tap(Point point);
    /** The y of a slot's lower edge in the parent, at the current scroll offset. */
    int bottomOf(int slot) const;
    /** Scrolls to where the player was, or to the end of a page that has become shorter. */
    void scrollBackTo(double offset);
    /** Scrolls a partly visible row fully into the viewport. */
    void keepInView(int slot);

    /** Shows the mark over a row, starting `above` pixels above it, and erases the lines around the row. */
    void highlight(int slot, const Ref<DisplayObject>& mark, int above);
    void removeHighlight();

    /** Frees the page's picture and the rows, and stops scrolling. */
    void sleep();

private:
    void takeRows(std::vector<Ref<IRowDB>> all);
    void drawOneRowData(int slot);
    void drawLineUnder(int slot);
    void drawPageBar();
    void emptySlotsFrom(int slot);
    int contentHeight() const;
    Point pageBarPlace() const;
    std::uint32_t background() const;

    const Setup setup;
    const Ref<Bitmap> listBm = make<Bitmap>();
    const Ref<Sprite> rowBacks = make<Sprite>(); // under the page, as cells clear their area
    const Ref<TurnPage> turnPage = make<TurnPage>();
    Ref<Picture> rowArt; // the separator line or row background, at the grid's width
    std::vector<Ref<IRowDB>> rows;
    std::vector<Ref<CellRender>> renders; // row by row; each is created at its first use
    Ref<DisplayObject> highlightMark;
    int highlightedSlot = -1;
};

}
