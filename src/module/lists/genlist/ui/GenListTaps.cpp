// What the taps on the list of generals do.

#include "GenList.h"

#include "app/DoubleTapGuard.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/lists/genlist/api/conditionals.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/lists/genlist/configure/CfgGenListItem.h"
#include "module/lists/genlist/constInfo/GenListNames.h"
#include "module/lists/genlist/rules/OrderDraft.h"
#include "module/lists/genlist/rules/selection.h"
#include "runtime/core/App.h"
#include "toolkit/ReturnButton.h"

namespace game {

// Offers the tap to the return button, the column titles, the footer and the grid, in that order;
// the first that takes it ends the search. The return button comes before the check for rows, so
// the player can leave while the list is still empty.
void GenList::onMainContainClick(Point point)
{
    if (hitsReturnButton(*closeBut, point))
        return close();
    if (rows().empty())
        return;
    iosScrollCallBack(); // the press may have stopped a fling
    if (titleDsp->tap(point))
        return;
    if (const auto button = footer->buttonAt(point))
        return onButton(*button);
    if (const auto slot = listGrid->tap(point))
        onListContainClick(*slot);
}

void GenList::onSelectTitleCallBack(int position, int labelIndex)
{
    const auto sort = CfgGenListItem::sortOf(labelIndex);
    // No page is passed, so a new sort order starts again at the first page.
    sortAndDraw(sort, titleDsp->getColumnSortStatusByColumnIndex(position));
    footer->drawSelectTip(sortDesc(sort));
}

void GenList::onButton(GenListFooter::Button button)
{
    using namespace genListEventType;
    // These orders concern no single general, so they carry an empty record instead of a row;
    // noticeServer() hands the listed rows to OrderDraft itself.
    const auto order = [this](const char* key) { noticeServer(logicNameOf(key), record()); };
    switch (button) {
    case GenListFooter::sure:
        return confirm();
    case GenListFooter::autoSelect:
        return selectMany(GenSelection::byChance(pageRows(), opening()));
    case GenListFooter::allSelect:
        return selectAll();
    case GenListFooter::BatchPractice:
        return showBatchPractice();
    case GenListFooter::BatchPayTo:
        return order(GenList_BatchPayTo);
    case GenListFooter::BatchRest:
        return order(GenList_BatchRest);
    case GenListFooter::QuickRest:
        return order(GenList_QuickRest);
    case GenListFooter::BanquetMinisters:
        return order(GenList_BanquetMinisters);
    }
}

void GenList::onListContainClick(int slot)
{
    // The slot counts from the top of the page: with a page that starts at row 20, slot 3 is row
    // 23.
    const auto row = rows()[listGrid->dg.firstRow() + slot];
    // A tap on a row that shows a message dismisses the message and does nothing else. Rows
    // without an id are skipped before that, so they react to nothing.
    if (!row->genDataObj.has("id") || messages->takeTap(row->key()))
        return;
    if (opening().isSelecting())
        toggle(row);
    else if (expandButs)
        browse(row, slot);
}

// Opens the action bar under a general's row, except in two cases that send an order at once: work
// in the player's own list whose time is up, and an idle general for whom isCanAssignedAttribute()
// holds.
void GenList::browse(const Ref<genDB>& row, int slot)
{
    const auto& general = row->genDataObj;
    if (row->isOwnList && isAtWork(general) && workTimeLeft(general) <= 0)
        return noticeServer(logicNameOf(genListEventType::Work_payOrder), row);
    if (!isAtWork(general) && row->isCanAssignedAttribute())
        return noticeServer(logicNameOf(genListEventType::GenOrder_allocatedProperty), row);

    // The list scrolls first, and bottomOf() is read afterwards, so the bar is placed by the row's
    // new position.
    listGrid->keepInView(slot);
    iosScrollCallBack();
    const auto& dg = listGrid->dg;
    // Eight pixels suffice because the strip has a single colour and is stretched. The lighten
    // mode keeps the brighter of two colours, so bright text on the row stays readable.
    const auto mark = make<Bitmap>(make<Picture>(8, dg.rowH + 5, false, genExpandButs::selectedRowColor));
    mark->setWidth(dg.W);
    mark->blendMode = BlendMode::lighten;
    listGrid->highlight(slot, mark, 5);
    expandButs->show(row, listGrid->bottomOf(slot));
    AddDisObjInTopLevel(expandButs);
}

void GenList::onCallBackExpandButs()
{
    // Without this check, HideTopLevel() could take down something else in the top level, such as
    // the practice panel.
    if (expandButs->isOnStage())
        HideTopLevel();
    listGrid->removeHighlight();
    if (const auto& row = expandButs->genData())
        listGrid->drawCell(
            listGrid->dg.slotOf(row->dbIndex), CfgGenListItem::getClumnByIndexVal(CfgGenListItem::status));
    expandButs->forget();
}

void GenList::showBatchPractice()
{
    practicePanel = make<BatchPractice>(
        opening().switch_hideMilitaryPost ? BatchPractice::forOfficials : BatchPractice::forOfficers,
        handler(this, &GenList::onSelectBatchPracticeCallBack));
    AddDisObjInTopLevel(practicePanel);
}

void GenList::onSelectBatchPracticeCallBack(int pType)
{
    // Cancelling also comes through here, so the panel is closed in either case and before an
    // order goes out.
    closePopUps();
    if (pType != BatchPractice::cancelled)
        noticeServer(logicNameOf(genListEventType::GenList_BatchPractice), record({ { "pType", pType } }));
}

void GenList::closePopUps()
{
    if (expandButs)
        onCallBackExpandButs();
    // The member is cleared first, so it ends up null even if the panel has already left the
    // stage.
    if (const auto panel = std::exchange(practicePanel, {}); panel && panel->isOnStage())
        HideTopLevel();
}

void GenList::toggle(const Ref<genDB>& row)
{
    // An index of -1 means not selected, so remarks appear on picking and not on unpicking. Both
    // remarks use the same place on the row: for a general who isn't barred, a non-empty second
    // one replaces the first.
    if (row->selectIndex == -1) {
        messages->showGenMsgOnRow(GenSelection::getGenTipMsg(*row, opening()), row->key());
        if (!GenSelection::isBarred(*row, opening()))
            showSelectErrorTip(*row);
    }
    single<DoubleTapGuard>().skipSecondTap(); // it would undo this
    select(GenSelection::afterTap(selectedItems, row, opening()));
}

void GenList::selectAll()
{
    single<DoubleTapGuard>().skipSecondTap(); // it would undo this
    // A full selection, for example 5 rows with a maximum of 5, is cleared by the tap instead.
    if (std::ssize(selectedItems) == opening().control_selectMaxGensNum)
        return select({});
    onPageTurn();
    listGrid->setCurPageListData();
    selectMany(GenSelection::withoutBarred(rows(), opening()));
}

void GenList::selectMany(const GenRows& chosen)
{
    if (chosen.empty() && opening().control_noDoGens)
        AddMsg(LanguageInfo::text("genList_tip_noFighters"),
            { .title = LanguageInfo::text("genList_tip_noFightersTitle") });
    // An empty choice goes through as well: it clears the previous selection and disables the sure
    // button.
    select(chosen);
    for (const auto& row : chosen)
        showSelectErrorTip(*row);
}

// Replaces the whole selection and renumbers it. The old rows are reset before the new ones are
// numbered, as a row may be in both: going from A, B to B, C sets A and B to -1, then B to 0 and C
// to 1. In the other order, B would lose its number.
void GenList::select(const GenRows& chosen)
{
    for (const auto& row : std::exchange(selectedItems, chosen)) {
        row->selectIndex = -1;
        drawMarks(*row);
    }
    int place = 0;
    for (const auto& row : selectedItems) {
        row->selectIndex = place++;
        drawMarks(*row);
    }
    footer->drawSureButByStatus(!selectedItems.empty());
    drawSelectChangeTip();
}

void GenList::showSelectErrorTip(const genDB& row)
{
    messages->showGenMsgOnRow(GenSelection::selectErrorTip(opening().control_selectClass, row), row.key());
}

void GenList::confirm()
{
    if (selectedItems.empty() || std::ssize(selectedItems) > opening().control_selectMaxGensNum)
        return AddMsg(LanguageInfo::text("genList_selectGensNumError"));
    // The ids and the city are collected before dropRows(), while the selection is still at hand.
    // The city is that of the general picked first.
    const auto ids = list();
    for (const auto& row : selectedItems)
        ids.push(row->genDataObj["gid"]);
    const auto city = selectedItems.front()->genDataObj["cityID"];
    dropRows();
    answerOpener(record({ { "startUid", opening().UID }, { "param", opening().openerParamsArr }, { "selectGens", ids },
        { "data", record({ { "cityID", city } }) } }));
}

void GenList::close()
{
    dropRows();
    // An opener that asked for a selection gets its parameters back without selectGens, which
    // marks the answer as a cancelled pick.
    if (opening().isSelecting())
        answerOpener(record({ { "param", opening().openerParamsArr } }));
    else
        noticeServer(logicNameOf(genListEventType::GenSelects_close));
}

void GenList::answerOpener(const Value& body)
{
    const GenListStyle asked = opening(); // a copy, as the opener may change the options
    SetNotice(asked.openerModuleName, asked.openerCommandName, body);
    // This notice goes out after the answer, so the opener is told the result before the list is
    // asked to close.
    if (asked.control_isCloseAfterSelectGens)
        SetNotice(ModuleName::genList, GenListEventType::CloseController,
            record({ { "type", logicNameOf(genListEventType::GenSelects_close) } }));
}

void GenList::noticeServer(const std::string& logicName, const Value& payload)
{
    // expandButs is null as long as the list has been opened just for selecting, hence the check.
    const bool isFromIdleBar = expandButs && expandButs->curVisiblePow() == cfg_But_DspTree::FIEL_MYFREE;
    const OrderDraft order(logicName, payload, { opening(), rows(), pageRows(), isFromIdleBar });
    if (order.refusal)
        AddMsg(order.refusal->text, { .title = order.refusal->title });
    else
        SetNotice(ModuleName::genList, GenListEventType::LogicProcessController, order.body());
}

}
