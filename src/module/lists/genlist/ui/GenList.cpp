/*
 * Runs the screen with the list of generals, from the request for data to the drawn page. `wakeup`
 * starts a refresh, which drops the old rows and asks for data; the answer leads to `showRows`,
 * which filters, wraps, sorts and draws the generals and then sets up the footer and the
 * selection. Later notices redraw single cells or start the module again. The page, scroll offset
 * and other options live in the opening held by `switchGenDisplay`, so they outlast the rows, and
 * an item with a user id must be there before a refresh.
 */
#include "GenList.h"

#include "app/LanguageInfo.h"
#include "app/Model.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/guides/all/constInfo/AllGuidesNames.h"
#include "module/lists/genlist/api/conditionals.h"
#include "module/lists/genlist/api/displayConditions.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/lists/genlist/configure/CfgGenListItem.h"
#include "module/lists/genlist/constInfo/GenListNames.h"
#include "module/lists/genlist/rules/OrderDraft.h"
#include "module/lists/genlist/rules/selection.h"
#include "module/shell/lookUps.h"
#include "runtime/core/Log.h"
#include "services/Cookie.h"
#include "services/Split.h"
#include "services/Utilities.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/ReturnButton.h"
#include "toolkit/StageCover.h"
#include "words/words.h"

namespace game {

namespace {

constexpr CfgList CfgGenList;

/** The columns that depend on a field of a general's record. */
std::vector<int> columnsShowing(const std::string& field)
{
    using namespace CfgGenListItem;
    // Whom he serves, and where, decides which of his figures are known, and what the texts say.
    static const std::vector<int> all(column_Arr_defaultBySort.begin(), column_Arr_defaultBySort.end());
    // The search stops at the first group with the field, so a field belongs in one group. A field
    // found in none redraws no column.
    static const std::vector<std::pair<std::vector<std::string>, std::vector<int>>> table {
        { { "gtype", "unem", "masterID", "cityID" }, all },
        { { "nickName", "exp" }, { headSp } },
        { { "post", "mer", "level" }, { mer } },
        { { "attack", "defense", "speed", "wochong", "props0", "props1", "props2", "props3", "possessed", "imking" },
            { curCombatPower } },
        { { "lieutenant", "piangiang", "wife", "smallwife" }, { maxCombatPower } },
        { { "life", "maxLife" }, { life, status } },
        { { "loyalty" }, { loyalty } },
        { { "workType", "workObj" }, { status } },
    };
    for (const auto& [fields, columns] : table)
        if (std::ranges::count(fields, field))
            return columns;
    return {};
}

}

void GenList::init()
{
    CUi::init();
    initUI();
    wakeup();
}

void GenList::initUI()
{
    proxyGensTipLine = Model::getInstance().retrieveProxy<ProxyGensTipLine>(
        std::string(ModuleName::genList) + GenListProxyName::GensTipLine);
    art = make<GenCellArt>();
    // The renderers get the same `art` object, which the action bar uses too.
    listGrid = make<ListGrid>(ListGrid::Setup { .sizes = CfgGenList,
        .columns = CfgGenListItem::columns(),
        .makeRender = [art = art](const DGColumn& column) { return makeGenCellRender(column, art); } });
    listGrid->onPageDrawn = handler(this, &GenList::onPageDrawn);
    listGrid->onPageTurn = handler(this, &GenList::onPageTurn);
    listGrid->iosScrollArea->callBack = handler(this, &GenList::iosScrollCallBack);
    veils = make<Sprite>();
    // Finds a general's slot by his key at the time of the call, as sorting and paging move him;
    // -1 stands for a general who is not listed.
    messages = make<RowMessages>(STAGE_WIDTH, CfgGenList.rowH, proxyGensTipLine, [this](const std::string& key) {
        const auto row = rowOf(key);
        return row ? listGrid->dg.slotOf(row->dbIndex) : -1;
    });
    // The veils are added before the messages so that messages lie above them.
    listGrid->listContain->add(veils);
    listGrid->listContain->add(messages);

    titleDsp = make<headerContain>(CfgGenListItem::titles(), Point { double(STAGE_WIDTH), CfgGenList.titleH });
    titleDsp->callBackSelectTitle = handler(this, &GenList::onSelectTitleCallBack);
    footer = make<GenListFooter>();
    closeBut = returnButton();

    mainContain = make<Sprite>();
    mainContain->add(stageCover(opaqueBackground()));
    for (const auto& piece : std::initializer_list<Ref<DisplayObject>> { listGrid, titleDsp, footer, closeBut })
        mainContain->add(piece);
    add(mainContain);
    presses = make<PressTracker>(*mainContain, handler(this, &GenList::onMainContainClick));
}

void GenList::wakeup()
{
    AddListener(ModuleName::shell, ShellEventType::DeleteData, whileAwake(&GenList::DeleteData));
    AddListener(ModuleName::genList, genListEventType::acceptNewMsg, whileAwake(&GenList::onRefreshAcceptMsg));
    refresh();
}

// Drops the rows and empties the drawn layers but keeps the display objects, so that `wakeup` can
// fill them again without `initUI`.
void GenList::sleep()
{
    NotifierModuleData({ ETAllGuidesModuleData::ModifyModuleDspAreaItem_Clear, ModuleName::genList });
    NotifierModuleData({ ETAllGuidesModuleData::ModifyModuleData_Clear, ModuleName::genList });
    dropRows();
    HideLoadingTip();
    listGrid->sleep();
    veils->removeAll();
    messages->removeAll();
    footer->hideButtons();
}

void GenList::release()
{
    if (!isOpen())
        return;
    // Must come before the members are set to null, because `sleep` still uses the grid.
    sleep();
    removeAll();
    mainContain = nullptr;
    listGrid = nullptr;
    // `initExpandButs` builds a bar only while this is null, so a reopened list gets a new one.
    expandButs = nullptr;
    data.appointArrOld = {};
    CUi::release();
}

void GenList::dropRows()
{
    closePopUps();
    proxyGensTipLine->clearMsg();
    extractAllGenDBDataArr.clear();
    selectedItems.clear();
}

void GenList::refresh()
{
    dropRows();
    footer->drawSelectTip("");
    // An earlier refresh that found no generals may have left a close pending, which would
    // otherwise shut the list that is now being loaded.
    app().clock.stop(whileAwake(&GenList::closeThisByNotRefresh));
    refreshUI();
}

// Checks the opening before anything is requested, then watches the lord's generals and cities and
// asks for the data. The rows appear later, in `onLoadUserInfoComplete`.
void GenList::refreshUI()
{
    if (!switchGenDisplay::getInstance().curItem())
        throw Error("please set the listDspItem");
    const auto uid = opening().UID;
    if (uid.empty())
        throw Error("please set the user id");
    ShowLoadingTip("loading...", 0, this);
    watchData({ "2.gens", "1.citys" }, whileAwake(&GenList::dataChange), uid);
    askData({ .player = "0|2.gens|1|4", .tables = GenListData::tablePaths(), .uid = uid },
        whileAwake(&GenList::onLoadUserInfoComplete));
}

void GenList::onLoadUserInfoComplete(const Value& all)
{
    HideLoadingTip();
    // If the data are not accepted, `showRows` is not run; a failure in either step gives the same
    // message.
    if (!data.take(all, opening().UID) || !attempt([this] { showRows(); }))
        AddMsg(LanguageInfo::text("shell_load_php_error"));
}

void GenList::showRows()
{
    auto& item = opening();
    auto generals = extractDisplayGensData(item);
    checkNoShowGens(generals, item);
    // The close is put off through the clock, which lets `refresh` cancel it.
    if (generals.empty())
        return app().clock.after(1, whileAwake(&GenList::closeThisByNotRefresh));

    for (const auto& general : generals) {
        extractAllGenDBDataArr.push_back(make<genDB>(general, item.isOwnList()));
        rows().back()->dbIndex = static_cast<int>(rows().size()) - 1;
    }
    hintAtManyGenerals();
    titleDsp->showSort(CfgGenListItem::titleOf(item.sort_SortPowClass), item.sort_IsDescending);
    sortAndDraw(item.sort_SortPowClass, item.sort_IsDescending, item.control_curPage);

    // Follows `sortAndDraw`, which hands the rows to the grid from which the number is read.
    footer->showButtons(item, listGrid->dg.maxDataRows);
    footer->dimQuickRest(item.control_showQuickRest && checkQuickRestGidArr(rows()).size() == 0);
    drawPrompt();
    select(GenSelection::atOpening(rows(), item));
    // Goes by whether the opener named any preselected generals, not by whether they were found in
    // the list.
    footer->drawSureButByStatus(item.control_defalutSelectGens.size() > 0);
    app().clock.after(ConstInfo::DELAYTIME, whileOpen(&GenList::initExpandButs));
}

void GenList::initExpandButs()
{
    // `showRows` schedules this at each refresh, so an existing bar is kept. A list for selecting
    // gets none, since a tap there selects.
    if (expandButs || opening().isSelecting())
        return;
    expandButs = make<genExpandButs>(art);
    expandButs->callBackResult = handler(this, &GenList::onCallBackExpandButs);
    expandButs->onOrder = handler(this, &GenList::noticeServer);
}

void GenList::hintAtManyGenerals()
{
    const auto& stem = opening().control_saveGensNumToCookieKey;
    const auto total = data.Data_UserExp["genTotalNum"];
    auto& store = Cookie::getInstance();
    // The hint needs a total of 24 or more: 23 shows nothing. The flag is stored under the stem
    // plus `MultiPage`, so each stem has its own hint, and without a store there is none.
    if (stem.empty() || total.toInt() < 24 || !store.cookie || store.cookie[stem + "MultiPage"] == 1)
        return;
    store.cookie.set(stem + "MultiPage", 1);
    store.FlushCookie();
    AddMsg(LanguageInfo::text("genList_tip_classify", { { "@maxDspGens@", total.toText() } }));
}

void GenList::closeThisByNotRefresh()
{
    const auto& own = opening().control_noSelectGensTip;
    // The opener's own text takes precedence over the general one, and `@genType@` is filled in
    // whichever is used.
    AddMsg(BaseFun::ReplaceString({ "@genType@" }, { LanguageInfo::text("genType_official") },
        own.empty() ? LanguageInfo::text("genList_tip_noGenMatchDisplay_shortdesc") : own));
    close();
}

void GenList::sortAndDraw(GenSort sort, bool descending, int page)
{
    // Sorts the member list in place, so it has to happen before the grid receives the rows.
    sortWithSwitchClass(extractAllGenDBDataArr, sort, descending, opening());
    listGrid->setRows(rows());
    listGrid->setCurPageListData(page);
}

// Records the page in the opening, brings back the stored scroll offset, and then rebuilds what
// lies over the cells, since the veils and message positions belong to the rows of the page just
// drawn.
void GenList::onPageDrawn()
{
    const auto& dg = listGrid->dg;
    opening().control_curPage = dg.curPage;
    listGrid->scrollBackTo(opening().control_scrollH);

    veils->removeAll();
    for (const auto& row : pageRows()) {
        if (!GenSelection::isBarred(*row, opening()))
            continue;
        const auto veil = make<Bitmap>(make<Picture>(1, 1, true, 0x66333333));
        // The single pixel is stretched over the row with a margin. For slot 3 and a row height of
        // 50 it starts at 152 and is 44 high, so it ends at 196, short of the next row at 200.
        DisplayUtils::cover(*veil, { 0, dg.slotOf(row->dbIndex) * dg.rowH + 2.0, double(dg.W), dg.rowH - 6.0 });
        veils->add(veil);
    }
    messages->refreshCurTipPos();
}

void GenList::iosScrollCallBack()
{
    // While the rows are dropped for a refresh, the stored offset stays as it was, and
    // `onPageDrawn` can return to it.
    if (!rows().empty())
        opening().control_scrollH = listGrid->iosScrollArea->itemScrolY();
}

void GenList::drawMarks(const genDB& row)
{
    // A negative slot means there is no cell to draw. The cast is unchecked, so column 0 must keep
    // a `GenListHeadCellRender`.
    if (const int slot = listGrid->dg.slotOf(row.dbIndex); slot >= 0)
        static_cast<GenListHeadCellRender&>(*listGrid->renderAt(slot, 0)).drawMarks();
}

void GenList::drawPrompt()
{
    // The number is that of all listed rows, not of those on the page.
    footer->drawSelectTip(
        BaseFun::ReplaceString({ "@maxDspGens@" }, { rows().size() }, opening().control_selectGensTip));
}

void GenList::drawSelectChangeTip()
{
    if (opening().control_selectClass == GenSelectRule::none)
        return;
    // There is no cost text once the last general is deselected, so the prompt comes back.
    if (const auto cost = GenSelection::selectChangeMsg(selectedItems))
        footer->drawSelectTip(*cost);
    else
        drawPrompt();
}

// Cuts the page out of all rows: with a first row of 8 and 5 rows on the page, it returns the rows
// at 8 to 12. The grid must already have been given the current rows, or the range would not fit
// them.
GenRows GenList::pageRows() const
{
    if (rows().empty())
        return {};
    const auto first = rows().begin() + listGrid->dg.firstRow();
    return { first, first + listGrid->dg.curPageRows };
}

Ref<genDB> GenList::rowOf(const std::string& key) const
{
    const auto found = std::ranges::find(rows(), key, [](const Ref<genDB>& row) { return row->key(); });
    return found == rows().end() ? nullptr : *found;
}

void GenList::dataChange(const NoticeData& change)
{
    // A change to one field has four parts: `2.gens.g15.life` gives the key `g15` and the field
    // `life`. In a city's data, a field starting with `arr` redraws the status of the generals in
    // `appointArrOld`.
    const auto keys = BaseFun::split(change.name, '.');
    if (!isOwnWorld())
        return;
    if (keys.size() < 4) // whole generals, as after they were fetched anew
        refreshGenerals(change);
    else if (keys[0] == Root::generals)
        RefreshGensDataByID(keys[2], keys[3]);
    else if (keys[3].starts_with("arr"))
        for (const auto& key : data.appointArrOld.items())
            RefreshGensDataByID(key.toText(), "workType");
}

void GenList::refreshGenerals(const NoticeData& change)
{
    // Loops over a copy, so the loop stays valid even if a refresh alters the list of rows.
    for (const auto& row : GenRows(rows())) {
        const auto path = std::string(Collection::generals) + '.' + row->key();
        // A general whose record is gone is passed over here.
        if (change.touches(path) && playerData(path, opening().UID))
            RefreshGensDataByID(row->key(), "unem"); // on which all else depends
    }
}

void GenList::RefreshGensDataByID(const std::string& key, const std::string& property)
{
    const auto row = rowOf(key);
    if (!row)
        return;
    // Falls back to the data already held if the player's data have no generals. The row must get
    // its new record before the marks and cells are drawn from it.
    data.Data_Gens = playerData("2.gens", opening().UID).otherwise(data.Data_Gens);
    row->setGenDataObj(data.Data_Gens[key]);
    if (expandButs && expandButs->genData() == row && (property == "workType" || property == "unem"))
        onCallBackExpandButs(); // the bar's orders no longer apply
    drawMarks(*row);
    for (const int column : columnsShowing(property))
        listGrid->drawCell(listGrid->dg.slotOf(row->dbIndex), CfgGenListItem::getClumnByIndexVal(column));
}

/** The marks on the other generals stay. */
void GenList::DeleteData(const NoticeEvent& notice)
{
    const auto* deleted = notice.body.as<NoticeData>();
    // Reacts to the collection of generals as a whole; a notice with a longer or different path is
    // ignored.
    if (!deleted || deleted->name != "2.gens")
        return;
    // Needs a copy, as dropping the rows clears `selectedItems`. A refresh also makes new row
    // objects, so the marks are carried over by key, and a deleted general finds no row.
    const auto marked = selectedItems;
    iosScrollCallBack(); // the list may still be running on
    StartModule(ModuleName::genList);
    GenRows left;
    for (const auto& former : marked)
        if (const auto row = rowOf(former->key()))
            left.push_back(row);
    // With no mark left to restore, the selection stays as the restart made it.
    if (!left.empty())
        select(left);
}

void GenList::onRefreshAcceptMsg(const NoticeEvent& notice)
{
    // Messages concern the player's own generals, and without rows there is no place to show them.
    if (opening().isOwnList() && !rows().empty())
        messages->showNextGidMsg(notice.body["gid"].toText());
}

}
