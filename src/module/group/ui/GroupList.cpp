/*
 * Shows records in sixteen reused rows, one page at a time, inside a scroll area. setData stores
 * the records and asks for a redraw; changeData then fills the rows, sizes the content, places the
 * pager and calls renderHandler last. Taps go through setSelectedIndex, which moves one shared
 * highlight and one shared button row to the chosen slot and reports through onSelected. The
 * selection is a slot on the page, not a record.
 */
#include "GroupList.h"

#include "app/DoubleTapGuard.h"
#include "app/LanguageInfo.h"
#include "runtime/display/Picture.h"
#include "toolkit/FittedText.h"
#include "toolkit/kit/TapWatch.h"

namespace game {

namespace {

constexpr int rowsOfPage = 16;
constexpr double rowPitch = 50;
constexpr double pagerWidth = 250;

}

GroupList::GroupList(Columns labelObj, Point scrollSize)
    : columns(std::move(labelObj))
    , view(scrollSize)
    , room(make<Bitmap>(make<Picture>(1, 1)))
{
    // Called for its side effect: the watch exists before the first tap asks it about a drag.
    kit::TapWatch::getInstance();
    content->add(room);
    for (int slot = 0; slot < rowsOfPage; ++slot) {
        const auto row = rows.emplace_back(make<LabelListItem>());
        row->y = rowPitch * slot;
        row->labelName = columns.labelName;
        row->position = columns.labelPosition;
        row->labelWidth = columns.labelWidth;
        row->clickHandler = handler(this, &GroupList::onRow, slot);
        const auto line = lines.emplace_back(make<kit::Image>());
        line->skin = "CLine_white";
        // Together with the width of listWidth() + 50 this makes the line end where the row ends.
        line->x = -50;
        line->y = row->y + rowPitch;
        line->visible = line->mouseEnabled = line->mouseChildren = false;
        content->add(row);
        content->add(line);
    }
    highlight->skin = "Cmselectbk";
    highlight->setHeight(116);
    highlight->onTap.add(handler(this, &GroupList::onHighlight));
    reviewLabel->size = 22;
    reviewLabel->x = 10;
    reviewLabel->y = rowPitch;
    reviewLabel->setWidth(580);
    reviewLabel->setHeight(45);
    highlight->add(reviewLabel);
    buttonRow->clickHandler = handler(this, &GroupList::onRowButton);
    pager->arrowSkin = "Cmpagebtn";
    pager->size = 34;
    pager->setWidth(pagerWidth);
    pager->clickHandler = handler(this, &GroupList::onArrow);
    add(content);
    add(scrollArea);
    scrollArea->setUp(IOSScrollArea::VERTICAL, content, view, view);
}

// The rows get the records only in the redraw; until then selectedData() and getItemByNode()
// answer from the old ones.
void GroupList::setData(const Value& records)
{
    data = records;
    redrawLater();
}

void GroupList::setBtnObj(const Buttons& buttons)
{
    buttonRow->btnName = buttons.btnName;
    buttonRow->position = buttons.btnPosition;
    buttonRow->positionY = buttons.btnPositionY;
    buttonRow->btnWidth = buttons.btnWidth;
    buttonRow->btnHeight = buttons.btnHeight;
    buttonRow->btnSkin = buttons.btnSkin;
    buttonRow->redrawNow(); // or a quick tap could still reach a button that is no longer offered
}

void GroupList::setAlign(const std::string& align)
{
    for (const auto& row : rows)
        row->allLabelAlign = align;
}

void GroupList::setLabelsSize(const std::string& size)
{
    for (const auto& row : rows)
        row->labelsSize = size;
}

void GroupList::changeData()
{
    if (!data)
        return;
    const int count = static_cast<int>(data.size());
    // The page survives new data as long as it still has records: page 1 stays with 17 records,
    // but falls back to 0 with 16.
    if (page * rowsOfPage >= count)
        page = 0;
    int shown = 0;
    for (int slot = 0; slot < rowsOfPage; ++slot) {
        // Past the last record this is empty, which hides the row and its line. With 20 records,
        // page 1 shows four rows.
        const auto record = data[page * rowsOfPage + slot];
        auto& row = *rows[slot];
        row.visible = lines[slot]->visible = bool(record);
        shown += row.visible;
        row.labelsColor = columns.labelsColor;
        row.setWidth(listWidth());
        row.setHeight(size.y > 0 ? size.y : rowPitch);
        row.setData(record);
        lines[slot]->setWidth(listWidth() + 50);
    }
    highlight->setWidth(listWidth());

    // The rows, plus space for what hangs below the last one and for the pager: page 1 of 20
    // records gets 50 * 4 + 5 + 120 = 325. Shorter content is stretched to one more than the view.
    double height = rowPitch * shown + 5 + (count >= rowsOfPage ? 120 : 60);
    if (height < view.y)
        height = view.y + 1;
    room->setWidth(view.x);
    room->setHeight(height);
    scrollArea->setItemSize(0, 0, static_cast<int>(view.x) + 1, static_cast<int>(height));
    showPager(height);
    renderHandler();
}

void GroupList::showPager(double contentHeight)
{
    // Rounds up: 32 records make 2 pages, 33 make 3, and none make 0.
    const int pages = (static_cast<int>(data.size()) + rowsOfPage - 1) / rowsOfPage;
    if (pages <= 1) {
        pager->removeFromParent();
        return;
    }
    pager->setMaxPage(pages);
    pager->setPageIndex(page);
    pager->x = half(listWidth() - pagerWidth);
    pager->y = contentHeight - 55;
    content->add(pager);
}

void GroupList::onArrow(int side)
{
    pager->setPageIndex(page + (side == 0 ? -1 : 1));
    if (pager->pageIndex() == page)
        return;
    page = pager->pageIndex();
    // Must be cleared, or the same slot would stand for another record on the new page.
    setSelectedIndex(-1);
    redrawLater();
}

void GroupList::onRow(int slot, LabelListItem&)
{
    if (!selectedEnable || kit::TapWatch::getInstance().isDrag())
        return;
    setSelectedIndex(slot == selected ? -1 : slot);
    single<DoubleTapGuard>().skipSecondTap(); // it would undo this
}

void GroupList::onHighlight()
{
    if (!kit::TapWatch::getInstance().isDrag())
        setSelectedIndex(-1);
}

void GroupList::setSelectedIndex(int slot)
{
    // The new slot is stored first, so that onSelected already sees it through selectedData().
    // Choosing the same slot again calls nothing.
    if (std::exchange(selected, slot) == slot)
        return;
    highlight->removeFromParent();
    buttonRow->removeFromParent();
    if (slot >= 0) {
        const auto message = withoutBreaks(selectedData()["msg"].toText());
        reviewLabel->text = message.empty() ? "" : LanguageInfo::text("group_reviewDis", { { "[msg]", message } });
        reviewLabel->visible = !message.empty();
        highlight->y = rows[slot]->y;
        buttonRow->y = rows[slot]->y + 10;
        // The order of adding is the order of drawing: the highlight, 116 high by default, covers
        // the rows below, and the chosen row and its buttons must lie above it.
        content->add(highlight);
        content->add(rows[slot]);
        content->add(buttonRow);
    }
    onSelected();
}

LabelListItem* GroupList::getItemByNode(const std::string& key, const Value& value) const
{
    const auto found = std::ranges::find_if(rows, [&](const auto& row) { return row->data()[key] == value; });
    return found == rows.end() ? nullptr : found->get();
}

}
