#pragma once

#include "CellRender.h"
#include "DG.h"
#include "TurnPage.h"

#include "toolkit/IOSScrollArea.h"

namespace game {

/**
 * The rows of a table screen: one page of them painted into one picture, which scrolls, with the page bar under the
 * last one. It places itself under the header. A slot is the place of a row on the page, an index that in the list.
 */
class ListGrid final : public Sprite {
public:
    struct Setup {
        CfgList sizes = {};
        std::vector<DGColumn> columns = {};
        std::function<Ref<CellRender>(const DGColumn&)> makeRender = {};
        /** With it the page is transparent and each row stands on this art; without, lines part the rows. */
        std::string rowBackArt = {};
    };

    explicit ListGrid(Setup setup);

    DG dg;
    const Ref<Sprite> listContain = make<Sprite>(); // what is added to it scrolls with the page
    const Ref<IOSScrollArea> iosScrollArea = make<IOSScrollArea>();

    Handler<> onPageDrawn; // and scrolled to its top
    Handler<> onPageTurn; // by the page bar, before the page is drawn

    /** Takes the rows in their order, also after a new sort. A page has to be drawn next. */
    template <class Row> void setRows(const std::vector<Ref<Row>>& all) { takeRows({ all.begin(), all.end() }); }
    void setCurPageListData(int page = 0);
    /** Paints one cell anew; nothing happens for a slot without a row. */
    void drawCell(int slot, int column);
    Ref<CellRender> renderAt(int slot, int column);
    /** The page; empty before the first rows and after `sleep`. */
    const Ref<Picture>& listBmd() const { return listBm->picture; }

    /** Takes a tap at a point of the parent. It turns the page, or gives the slot of a row, or hits nothing. */
    std::optional<int> tap(Point point);
    /** Where a slot ends in the parent, as the page is scrolled now. */
    int bottomOf(int slot) const;
    /** Scrolls a row that an edge of the window cuts wholly into it. */
    void keepInView(int slot);

    /** Shows the mark over a row, from so far above its top, and takes the lines around the row away. */
    void highlight(int slot, const Ref<DisplayObject>& mark, int above);
    void removeHighlight();

    /** Gives up the page and the rows, and stops scrolling. */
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
    const Ref<Sprite> rowBacks = make<Sprite>(); // under the page, as cells clear their place
    const Ref<TurnPage> turnPage = make<TurnPage>();
    Ref<Picture> rowArt; // the line or the back, as wide as the grid
    std::vector<Ref<IRowDB>> rows;
    std::vector<Ref<CellRender>> renders; // slot after slot; each is made at its first use
    Ref<DisplayObject> highlightMark;
    int highlightedSlot = -1;
};

}
