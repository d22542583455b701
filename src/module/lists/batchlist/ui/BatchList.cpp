/*
 * Shows a batch as a table with a row for each general and follows its progress. Once the data
 * arrives, refreshUI builds rows and buttons and then orders the start; from there the command and
 * the proxy report back through onStart and onComplete, which update a row's status and redraw its
 * cells. Answers name their general but failures don't, so curBatchRowIndex must point to the row
 * whose outcome is due next. This relies on rows and queued keys having the same order.
 */
#include "BatchList.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "batchCells.h"
#include "module/lists/PressTracker.h"
#include "module/lists/batchlist/constInfo/BatchListNames.h"
#include "module/lists/batchlist/stateswitch/switchBatchList.h"
#include "toolkit/ButtonRow.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/StageCover.h"
#include "toolkit/Tints.h"
#include "words/words.h"

namespace game {

namespace {

// The other buttons are named after the order that they post.
constexpr auto extensionButton = "extend";
constexpr int buttonMargin = 10;

// The bounds are relative to the parent, so the parent's place is subtracted too: for a bar at x
// 500 with a button at 20, a tap at 530 gives 10. Edges count as inside, and a hidden object is
// never hit.
bool isWithin(const DisplayObject& object, Point point, Point parentPlace = {})
{
    const auto area = object.outerBounds();
    const double x = point.x - parentPlace.x - area.x, y = point.y - parentPlace.y - area.y;
    return object.visible && x >= 0 && x <= area.width && y >= 0 && y <= area.height;
}

}

void BatchList::init()
{
    CUi::init();
    const auto& settings = ConstInfo::getInstance();
    frame = make<ScreenFrame>("", Handler<>());
    frame->reset(settings.gameSize(), opaqueBackground());
    add(frame);
    grid = make<ListGrid>(batchGridSetup());
    add(grid);
    presses = make<PressTracker>(*this, whileOpen(&BatchList::onTapAt));
    AddListener(moduleName, ETBatchList::startOnePay, whileOpen(&BatchList::onStart));
    AddListener(moduleName, ETBatchList::completeOnePay, whileOpen(&BatchList::onComplete));
    refresh();
}

void BatchList::release()
{
    noticeServer(ETBatchList::payOrderSuspended); // however the list was closed, the batch doesn't go on unseen
    grid->sleep();
    removeAll();
    rows.clear();
    frame = nullptr;
    grid = nullptr;
    buttons = nullptr;
    presses = nullptr;
    CUi::release();
}

void BatchList::refresh()
{
    if (switchBatchList::getInstance().workingGensList.empty())
        return closeSoon();
    askData({ .player = Collection::generals, .tables = "generalConProp.data|pubinfo.data" },
        whileOpen(&BatchList::refreshUI));
}

void BatchList::refreshUI(const Value& data)
{
    const auto& batch = switchBatchList::getInstance();
    const auto keys = list();
    rows.clear();
    // A general missing from the data gets neither row nor key, and after 32 rows the rest are
    // left out. Adding row and key together keeps the row numbers in step with the queue.
    for (const auto& key : batch.workingGensList)
        if (const auto general = data[Collection::generals][key];
            general && std::ssize(rows) < CfgBatchList::maxRowsOnePage) {
            rows.push_back(make<BatchDB>(key, general));
            keys.push(key);
        }
    if (rows.empty() || !data["generalConProp.data"] || !data["pubinfo.data"])
        return closeSoon();

    frame->setTitle(batch.title);
    grid->setRows(rows);
    grid->setCurPageListData();
    buildButtons();
    curBatchRowIndex = 0;
    // Comes last, since the reports that follow need the rows, the grid and the buttons.
    noticeServer(
        ETBatchList::payOrderStart, record({ { "openEventType", batch.openEventType }, { "payGensArr", keys } }));
}

void BatchList::buildButtons()
{
    if (buttons)
        buttons->removeFromParent();
    buttons = make<ButtonRow>(TextAlign::right);
    const auto addButton = [&](const char* order, const char* labelKey, const Filters& tint) {
        buttons->addButton(order, LanguageInfo::text(labelKey), tint);
    };
    addButton(ETBatchList::payOrderSuspended, "batchList_expButsName_suspended", tint::blue());
    addButton(ETBatchList::payOrderContinue, "batchList_expButsName_continue", tint::blue());
    addButton(ETBatchList::SureClick, "batchList_expButsName_sure", tint::green());
    if (const auto& batch = switchBatchList::getInstance(); batch.hasExtension())
        buttons->addButton(extensionButton, batch.extend_BtnLabel, tint::green());
    buttons->show({ ETBatchList::payOrderSuspended });
    buttons->x = STAGE_WIDTH - buttonMargin;
    // For a button 40 pixels high, y is STAGE_HEIGHT - 50, which leaves the margin below it.
    buttons->y = STAGE_HEIGHT - buttonMargin - buttons->childAt(0)->height();
    add(buttons);
}

void BatchList::noticeServer(const std::string& order, const Value& data) const
{
    SetNotice(moduleName, BatchListCommandName::BatchList,
        record({ { "logicName", logicNameOf(order) }, { "start", 1 },
            { "startUid", switchBatchList::getInstance().UID }, { "data", data } }));
}

/** A screen can't be closed while it is being opened. */
void BatchList::closeSoon() { app().clock.after(1, whileOpen(&BatchList::close)); }

void BatchList::close() { noticeServer(ETBatchList::close); }

int BatchList::rowOf(const Value& key) const
{
    const auto found = std::ranges::find_if(rows, [&](const auto& row) { return row->key == key.text(); });
    return found == rows.end() ? -1 : static_cast<int>(found - rows.begin());
}

void BatchList::setStatus(int row, BatchDB::Status status)
{
    // The status is set before drawing because the row's text depends on it. A pending request has
    // no result yet, so the two result cells are then left as they are.
    rows[row]->payToStatus = status;
    grid->drawCell(row, CfgBatchListItem::jobShortDesc);
    if (status == BatchDB::Status_PayInOrder)
        return;
    grid->drawCell(row, CfgBatchListItem::payToTheResults);
    grid->drawCell(row, CfgBatchListItem::jobCompleteDesc);
}

void BatchList::onStart(const NoticeEvent& notice)
{
    // A general whose request is not sent has been reported before this notice.
    if (const int row = rowOf(notice.body); row >= 0 && rows[row]->payToStatus != BatchDB::Status_CANNOTDO)
        setStatus(row, BatchDB::Status_PayInOrder);
}

void BatchList::onComplete(const NoticeEvent& notice)
{
    const auto outcome = notice.body["type"];
    if (outcome == BatchOutcome::answered)
        showAnswer(notice.body);
    else
        showFailure(outcome == BatchOutcome::lost ? BatchDB::Status_IOERROR : BatchDB::Status_CANNOTDO);
}

// Works from curBatchRowIndex because the notice has no key. A failed request for resting concerns
// all rows that are still open: with 5 rows and index 2, rows 2 to 4 are marked and the index ends
// at 5, which brings up the OK button. For other orders only row 2 is marked.
void BatchList::showFailure(BatchDB::Status status)
{
    const int count = static_cast<int>(rows.size());
    if (curBatchRowIndex >= count)
        return;
    const bool concernsAll = BatchStyle::isAllAtOnce(switchBatchList::getInstance().openEventType);
    do
        setStatus(curBatchRowIndex++, status);
    while (concernsAll && curBatchRowIndex < count);
    if (curBatchRowIndex == count)
        buttons->show({ ETBatchList::SureClick });
}

void BatchList::showAnswer(const Value& report)
{
    const int row = rowOf(report["callBackObj"]);
    if (row < 0)
        return;
    const bool isDone = bool(report["finishWork"]);
    // Must precede setStatus, because the text of an answered row is read from it.
    rows[row]->payResultArr = report["msgArr"];
    setStatus(row, isDone ? BatchDB::Status_PaySuccess : BatchDB::Status_PayFailure);
    PlaySound(isDone ? "CSound_paySuccess" : "CSound_payFailure");

    const auto& sizes = grid->dg;
    // Scrolls only if the row lies below the view. With rows of 60 pixels, 10 of them visible and
    // a scroll of -120, row 2 is the first; row 12 is then outside and sets the scroll to -180,
    // which shows rows 3 to 12.
    const int firstVisible = static_cast<int>(-grid->iosScrollArea->itemScrolY()) / sizes.rowH;
    if (row >= firstVisible + sizes.maxDspRows)
        grid->iosScrollArea->setItemScrolY(-sizes.rowH * (row - sizes.maxDspRows + 1));

    // Follows the answered row instead of counting reports, so a later failure goes to the row
    // after it.
    curBatchRowIndex = row + 1;
    const bool hasExtension = switchBatchList::getInstance().hasExtension();
    if (curBatchRowIndex == std::ssize(rows))
        buttons->show({ hasExtension ? extensionButton : ETBatchList::SureClick });
}

// The frame's back is tested first, so the list can be closed even before the data arrives, while
// there are no buttons.
void BatchList::onTapAt(Point point)
{
    if (isWithin(*frame->back, point))
        return close();
    if (!buttons)
        return;
    // The name is copied because press can close the list, which drops the buttons.
    for (const auto& button : buttons->children())
        if (isWithin(*button, point, { buttons->x, buttons->y }))
            return press(std::string(button->name));
    if (const auto row = grid->tap(point); row && rows[*row]->isAnswered())
        SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ rows[*row]->payResultStr() }));
}

void BatchList::press(const std::string& button)
{
    if (button == extensionButton) {
        // Copied before closing, so that it can still run whatever the closing does to the shared
        // batch.
        const auto extension = switchBatchList::getInstance().extend_BtnCallBackFun;
        close();
        extension();
        return;
    }
    if (button == ETBatchList::payOrderSuspended)
        buttons->show({ ETBatchList::payOrderContinue });
    else if (button == ETBatchList::payOrderContinue)
        buttons->show({ ETBatchList::payOrderSuspended });
    noticeServer(button);
}

}
