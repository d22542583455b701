/*
 * Paints one page of rows into a single tall picture that scrolls behind a viewport. takeRows
 * stores the rows and sizes the picture, and setCurPageListData must then paint a page. Cells are
 * drawn by renders that belong to a slot and are reused from page to page. Rows and page buttons
 * receive no touches of their own; tap works out from the scroll offset what was hit.
 */
#include "ListGrid.h"

#include "app/ConstInfo.h"
#include "app/DoubleTapGuard.h"
#include "services/Drawing.h"
#include "toolkit/StageCover.h"

namespace game {

namespace {

// Holds the page bar, whose buttons are 52 high and start 3 below the last row.
constexpr int pageBarRoom = 60;

}

ListGrid::ListGrid(Setup given)
    : setup(std::move(given))
{
    const auto& sizes = setup.sizes;
    const auto stage = ConstInfo::getInstance().gameSize();
    dg.W = dg.DspW = static_cast<int>(stage.x);
    dg.rowH = sizes.rowH;
    // Counts whole rows only. With the default sizes and a stage 960 high, (960 - 60 - 100) / 60
    // gives 13 rows and a viewport of 780.
    dg.maxDspRows = (static_cast<int>(stage.y) - sizes.titleY - sizes.titleH - sizes.bottomMargin) / dg.rowH;
    dg.DspH = dg.maxDspRows * dg.rowH;
    dg.maxRowsOnePage = sizes.maxRowsOnePage;
    dg.columns = setup.columns;
    renders.resize(dg.columns.size() * dg.maxRowsOnePage);
    rowArt = setup.rowBackArt.empty() ? BaseFun::pictureOf(BaseFun::GetObjByClassName("CDsp_Spr_Line"), dg.W, 1)
                                      : BaseFun::pictureOf(BaseFun::GetObjByClassName(setup.rowBackArt), dg.W, dg.rowH);

    y = sizes.titleY + sizes.titleH + sizes.titleAndTableSpacing;
    mouseChildren = false;
    listContain->add(rowBacks);
    listContain->add(listBm);
    add(listContain);
    add(iosScrollArea);
    const Point window { double(dg.DspW), double(dg.DspH) };
    iosScrollArea->setUp(IOSScrollArea::VERTICAL, listContain, window, window);
}

std::uint32_t ListGrid::background() const { return setup.rowBackArt.empty() ? opaqueBackground() : 0; }

void ListGrid::takeRows(std::vector<Ref<IRowDB>> all)
{
    // Must come before the old picture is freed, because it redraws the separator lines there.
    removeHighlight();
    emptySlotsFrom(0);
    rows = std::move(all);
    dg.maxDataRows = static_cast<int>(rows.size());
    // Rounds up: 70 rows at 32 a page need 3 pages.
    dg.maxPage = (dg.maxDataRows + dg.maxRowsOnePage - 1) / dg.maxRowsOnePage;
    dg.curPage = dg.curPageRows = 0;
    // A short list still fills the viewport. With rows of 60 and room for 13, 5 rows give 780,
    // while 32 or more give 32 * 60 + 60 = 1980.
    const int height = dg.maxDataRows < dg.maxRowsOnePage ? std::max(dg.maxDspRows, dg.maxDataRows) * dg.rowH
                                                          : dg.maxRowsOnePage * dg.rowH + pageBarRoom;
    // A picture of the right height is kept; setCurPageListData wipes it before painting.
    if (listBmd() && listBmd()->height == height)
        return;
    if (listBmd())
        listBmd()->free();
    listBm->picture = make<Picture>(dg.W, height, !setup.rowBackArt.empty(), background());
}

void ListGrid::setCurPageListData(int page)
{
    if (!listBmd())
        return;
    removeHighlight();
    // An empty list has no pages, but stays on page 0 with no rows.
    dg.curPage = std::clamp(page, 0, std::max(dg.maxPage - 1, 0));
    // The last page may be short: page 2 of 70 rows starts at row 64 and has 6.
    dg.curPageRows = std::min(dg.maxRowsOnePage, dg.maxDataRows - dg.firstRow());
    listBmd()->fill(listBm->bounds(), background());
    rowBacks->removeAll();
    // Slots that had a row on the previous page must cancel their pending work, or it could paint
    // into the empty part of this one.
    emptySlotsFrom(dg.curPageRows);
    for (int slot = 0; slot < dg.curPageRows; ++slot)
        drawOneRowData(slot);
    if (dg.maxPage > 1)
        drawPageBar();
    iosScrollArea->setItemSize(0, 0, dg.DspW, contentHeight());
    onPageDrawn();
}

void ListGrid::emptySlotsFrom(int slot)
{
    for (auto place = slot * dg.columns.size(); place < renders.size(); ++place)
        if (renders[place])
            renders[place]->emptyData();
}

void ListGrid::drawOneRowData(int slot)
{
    if (setup.rowBackArt.empty())
        drawLineUnder(slot);
    else {
        const auto back = make<Bitmap>(rowArt);
        back->y = slot * dg.rowH;
        rowBacks->add(back);
    }
    for (int column = 0; column < std::ssize(dg.columns); ++column)
        drawCell(slot, column);
}

// The line takes the last pixel row of its slot: y = 59 for slot 0 with rows of 60.
void ListGrid::drawLineUnder(int slot) { listBmd()->draw(*rowArt, Point { 0, (slot + 1.0) * dg.rowH - 1 }); }

void ListGrid::drawCell(int slot, int column)
{
    // This check lets callers pass the -1 of slotOf, or repaint after sleep.
    if (listBmd() && slot >= 0 && slot < dg.curPageRows)
        renderAt(slot, column)->draw(listBmd(), rows[dg.firstRow() + slot]);
}

Ref<CellRender> ListGrid::renderAt(int slot, int column)
{
    auto& render = renders.at(slot * dg.columns.size() + column);
    if (render)
        return render;
    // Positions add up the same truncated widths that the cells get, so neighbours meet exactly.
    // At a width of 640, a ratio of 0.33 gives 211, and the third column starts at 422.
    const auto widthOf = [&](int place) { return static_cast<int>(dg.columns[place].widthRatio * dg.W); };
    render = setup.makeRender(dg.columns[column]);
    render->name = dg.columns[column].column;
    render->label = dg.columns[column].label;
    render->row = slot;
    render->column = column;
    for (int before = 0; before < column; ++before)
        render->x += widthOf(before);
    render->y = slot * dg.rowH;
    render->W = widthOf(column);
    render->H = dg.rowH;
    return render;
}

int ListGrid::contentHeight() const
{
    if (dg.maxPage <= 1)
        return listBmd()->height;
    // The picture keeps the height of a full page, so a short last page must limit the scrolling
    // itself: 6 rows of 60 need 420, which the viewport's height replaces if larger.
    return std::max(dg.DspH, dg.curPageRows * dg.rowH + pageBarRoom);
}

Point ListGrid::pageBarPlace() const
{
    return { double(half(dg.W - turnPage->width())), dg.rowH * dg.curPageRows + 3.0 };
}

void ListGrid::drawPageBar()
{
    turnPage->refreshCurPage(dg.curPage, dg.maxPage);
    const auto place = pageBarPlace();
    listBmd()->draw(*turnPage, { .tx = place.x, .ty = place.y });
}

std::optional<int> ListGrid::tap(Point point)
{
    if (!listBmd() || point.x < x || point.x > x + dg.DspW || point.y < y || point.y > y + dg.DspH)
        return {};
    // The scroll offset is negative once the page has moved up. With y = 55 and an offset of -120,
    // a tap at 205 is at 270 on the page, which is slot 4 for rows of 60.
    const Point onPage { point.x - x, point.y - y - iosScrollArea->itemScrolY() };
    const auto bar = pageBarPlace();
    const auto button = dg.maxPage > 1 ? TurnPage::buttonAt({ onPage.x - bar.x, onPage.y - bar.y }) : std::nullopt;
    if (!button) {
        const int slot = static_cast<int>(onPage.y / dg.rowH);
        // The cast rounds towards zero, so without the first test a tap just above the rows would
        // count as slot 0.
        return onPage.y >= 0 && slot < dg.curPageRows ? std::optional(slot) : std::nullopt;
    }
    if (const auto page = TurnPage::pageAfter(*button, dg.curPage, dg.maxPage)) {
        onPageTurn();
        setCurPageListData(*page);
        single<DoubleTapGuard>().skipSecondTap(); // it would hit one of the new rows
    }
    return {};
}

int ListGrid::bottomOf(int slot) const
{
    return static_cast<int>(y + (slot + 1) * dg.rowH + iosScrollArea->itemScrolY());
}

void ListGrid::scrollBackTo(double offset)
{
    // Never above 0, so the clamp's range is valid even if the page is shorter than the viewport.
    // A viewport of 780 and content of 1980 give -1200.
    const double end = std::min(0, dg.DspH - iosScrollArea->_item_h());
    if (const double nearest = std::clamp(offset, end, 0.0); nearest != iosScrollArea->itemScrolY())
        iosScrollArea->setItemScrolY(nearest);
}

void ListGrid::keepInView(int slot)
{
    const double top = slot * dg.rowH + iosScrollArea->itemScrolY();
    if (top < 0)
        iosScrollArea->setItemScrolY(-slot * dg.rowH);
    else if (top + dg.rowH > dg.DspH)
        iosScrollArea->setItemScrolY(dg.DspH - (slot + 1) * dg.rowH);
}

void ListGrid::highlight(int slot, const Ref<DisplayObject>& mark, int above)
{
    removeHighlight();
    if (!listBmd())
        return;
    highlightedSlot = slot;
    // Erases the lines above and below the row; removeHighlight draws both again.
    for (const int edge : { slot, slot + 1 })
        listBmd()->fill({ 0, edge * dg.rowH - 1.0, double(dg.W), double(rowArt->height) }, background());
    highlightMark = mark;
    mark->y = slot * dg.rowH - above;
    listContain->addAt(mark, listContain->placeOf(*listBm) + 1);
}

void ListGrid::removeHighlight()
{
    if (!highlightMark)
        return;
    std::exchange(highlightMark, {})->removeFromParent();
    drawLineUnder(highlightedSlot - 1);
    drawLineUnder(highlightedSlot);
}

void ListGrid::sleep()
{
    // The highlight and the cells are dealt with while the picture still exists. The renders
    // themselves stay for the next setRows.
    removeHighlight();
    iosScrollArea->release();
    emptySlotsFrom(0);
    rows.clear();
    rowBacks->removeAll();
    dg.maxDataRows = dg.maxPage = dg.curPage = dg.curPageRows = 0;
    if (listBmd())
        std::exchange(listBm->picture, {})->free();
}

}
