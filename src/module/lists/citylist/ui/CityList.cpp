/*
 * Runs the city list's screen from fetching the data to answering taps. `refresh` waits briefly
 * and calls `refreshUI`, which asks for the data; `build` then makes the rows, sorts them, shows
 * them and starts watching for changes. `rows` is kept in display order, so the first row of the
 * page plus a slot gives the city under a tap. Filters and sorting live in `switchCityDisplay` and
 * thus outlast the screen, while `sleep` empties the data. Taps leave as orders through
 * `noticeServer`, which `CmdCityList` carries out.
 */
#include "CityList.h"

#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/guides/all/constInfo/AllGuidesNames.h"
#include "module/lists/citylist/configure/CfgCityListItem.h"
#include "module/lists/citylist/stateswitch/switchCityDisplay.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/shell/lookUps.h"
#include "services/Split.h"
#include "services/Utilities.h"
#include "toolkit/MainFont.h"
#include "toolkit/placed.h"

namespace game {

namespace {

constexpr double tipBarHeight = 50;

}

void CityList::init()
{
    CUi::init();
    page = make<ListPage>(CfgCityListItem::gridSetup(), CfgCityListItem::titles());
    page->onClose = handler(this, &CityList::close);
    page->onRow = handler(this, &CityList::onRow);
    page->header->callBackSelectTitle = handler(this, &CityList::onSelectTitleCallBack);
    page->grid->onPageDrawn = handler(this, &CityList::reportRowsToGuides);
    add(page);
    tipBar = placed(make<TapCanvas>(Point { 1, 1 }), { 0, STAGE_HEIGHT - tipBarHeight });
    add(tipBar);
    refresh();
}

void CityList::release()
{
    if (!isOpen())
        return;
    // Must come before the members are dropped, as `sleep` uses both `page` and `tipBar`.
    sleep();
    removeAll();
    page = nullptr;
    tipBar = nullptr;
    CUi::release();
}

void CityList::sleep()
{
    // Takes back the areas that `reportRowsToGuides` announced, since the rows are no longer on
    // screen.
    if (ConstInfo::getInstance().isNewPlayer) {
        NotifierModuleData({ ETAllGuidesModuleData::ModifyModuleDspAreaItem_Clear, ModuleName::cityList });
        NotifierModuleData({ ETAllGuidesModuleData::ModifyModuleData_Clear, ModuleName::cityList });
    }
    HideLoadingTip();
    page->grid->sleep();
    tipBar->visible = false;
    rows.clear();
    citys = generals = {};
}

void CityList::refresh()
{
    // Lets the tip with the count show again. `renew` calls `refreshUI` directly and so keeps the
    // player's sort tip.
    sortTip.clear();
    ShowLoadingTip("loading...", 0, this);
    app().clock.after(ConstInfo::DELAYTIME, whileAwake(&CityList::refreshUI));
}

/** Cities may have been won or lost. */
void CityList::renew(const Value&)
{
    // Without `generals` no list has been built yet, so there is nothing to renew.
    if (!isAwake() || !generals)
        return;
    auto& grid = *page->grid;
    // Page and scroll position are noted before the rebuild, because `sortAndShow` sets the page
    // anew.
    const int shown = grid.dg.curPage;
    const double scrolled = grid.iosScrollArea->itemScrolY();
    refreshUI();
    grid.setCurPageListData(shown);
    grid.scrollBackTo(scrolled);
}

void CityList::refreshUI()
{
    askData({ .player = "2.gens|1|4",
                .tables = "generalConProp.data|cityConProp.data|pubinfo.data",
                .uid = switchCityDisplay::getInstance().UID },
        whileAwake(&CityList::build));
}

void CityList::build(const Value& data)
{
    HideLoadingTip();
    // One missing node rejects the whole answer, and the rows and data stay as they were.
    if (!std::ranges::all_of(data.fields(), [](const Field& node) { return bool(node.value); }))
        return AddMsg(LanguageInfo::text("shell_load_php_error"));
    const auto& opening = switchCityDisplay::getInstance();
    citys = data["1"]["citys"];
    generals = data["2.gens"];
    rows.clear();
    for (const auto& city : extractDisplayCitysData(citys))
        rows.push_back(make<cityDB>(city, ListedLord { opening.UID, generals, data["4"] }));
    // Must precede the sort, because the columns of generals are weighed by these counts.
    CountGensNum(rows, generals);
    const auto sorted = CfgCityListItem::columnOfSort(opening.sort_SortPowClass);
    // Titles start one column later than the grid: `master` at place 2 has title 1. -1 stands for
    // no sorted title.
    page->header->showSort(sorted ? CfgCityListItem::placeOf(*sorted) - 1 : -1, opening.sort_IsDescending);
    sortAndShow();
    const auto count = BaseFun::ReplaceString({ "@maxDspCitys@", "@totalCityNum" },
        { rows.size(), pubinfo()["totalCityNumPerChap"][playerData("0.isTwo").toInt()] },
        opening.control_selectCitysTip);
    // Once the player has sorted by a title, that sort's tip takes the place of the count.
    showTip(sortTip.empty() ? count : sortTip);
    watchData({ Collection::cities }, whileAwake(&CityList::onChange), opening.UID);
}

void CityList::sortAndShow()
{
    const auto& opening = switchCityDisplay::getInstance();
    const auto column = CfgCityListItem::columnOfSort(opening.sort_SortPowClass);
    // Without a sort column each row weighs 0, so none outranks another.
    sortByWeight(
        rows, opening.sort_IsDescending, [&](const cityDB& row) { return column ? row.obtainPow(*column) : 0; });
    // The grid gets the rows after sorting, so that its indexes match those of `rows`.
    page->grid->setRows(rows);
    page->grid->setCurPageListData();
}

void CityList::reportRowsToGuides()
{
    if (!ConstInfo::getInstance().isNewPlayer)
        return;
    const auto& dg = page->grid->dg;
    // With a first row of 10, slot 2 is `rows[12]`, and its area starts two row heights below the
    // grid's top.
    for (int slot = 0; slot < dg.curPageRows; ++slot) {
        const int id = rows[dg.firstRow() + slot]->curCityData["id"].toInt();
        const auto corner = page->grid->toStage({ 0, 1.0 * dg.rowH * slot });
        if (id == 0 || id == 27) // the two cities that the guides point at
            NotifierModuleData({ .logicName = ETAllGuidesModuleData::ModifyModuleDspAreaItem_Add,
                .moduleName = ModuleName::cityList,
                .dspKey = "rowcity" + std::to_string(id),
                .dspArea = Rectangle { corner.x, corner.y, 1.0 * dg.W, 1.0 * dg.rowH } });
    }
}

void CityList::showTip(const std::string& text)
{
    tipBar->visible = !text.empty();
    tipBar->reset({ 1.0 * STAGE_WIDTH, tipBarHeight });
    tipBar->paintArt("CPublic_bk_topLine", { 0, 0, 1.0 * STAGE_WIDTH, tipBarHeight });
    tipBar->paintText(text, mainFormat(25, 0xFFEA97), { 30, 0, 0, tipBarHeight });
}

// `position` counts the titles and `column` is a `CityColumn`. A tap before the data has arrived
// is ignored. The choice is stored in `switchCityDisplay`, so a later `build` sorts the same way.
void CityList::onSelectTitleCallBack(int position, int column)
{
    if (!generals)
        return;
    auto& opening = switchCityDisplay::getInstance();
    opening.sort_SortPowClass = CfgCityListItem::sortClassOf(column);
    opening.sort_IsDescending = page->header->getColumnSortStatusByColumnIndex(position);
    sortAndShow();
    sortTip = CfgCityListItem::sortDesc(column);
    showTip(sortTip);
}

void CityList::onRow(int slot)
{
    if (switchCityDisplay::getInstance().control_selectMaxCitysNum != 0)
        return;
    const auto& dg = page->grid->dg;
    const auto& row = *rows[dg.firstRow() + slot];
    const auto data = record({ { "cid", cityKey(row.cid()) } }), onPage = list();
    // An upgrade whose time has run out is completed by the tap, and the detail does not open.
    if (row.curCityData["status"] == CityStatus::upgrading && row.curCityData["timeRe"].toNumber() <= 0)
        return noticeServer(ETCityList::CityOrder_CompleteUpgrade, data);
    // The detail gets the cities of the current page alone, which is why the slot can serve as the
    // index into them.
    for (int place = 0; place < dg.curPageRows; ++place)
        onPage.push(cityKey(rows[dg.firstRow() + place]->cid()));
    data.set("detailsGidArr", onPage);
    data.set("detailsGidIndex", slot);
    noticeServer(ETCityList::CityOrder_detail, data);
}

// Updates the touched cities in place, without sorting or filtering again; `renew` rebuilds the
// list for that. A name with a fourth part concerns one field: if that is `life`, just the defense
// cell is redrawn, while `level` redraws the row's every cell.
void CityList::onChange(const NoticeData& change)
{
    const auto keys = BaseFun::split(change.name, '.');
    const bool isWhole = keys.size() < 4; // a city, or several, as after they were fetched anew
    // The generals are recounted before the cells are drawn, as those cells read the counts.
    if (isWhole || keys[3].ends_with("GenArr"))
        CountGensNum(rows, generals);
    auto& grid = *page->grid;
    for (const auto& row : rows) {
        const auto key = cityKey(row->cid());
        // Skips cities that the change does not concern and those no longer in the data.
        if (!change.touches(std::string(Collection::cities) + '.' + key) || !citys[key])
            continue;
        // Must precede the drawing, as the cells read the stored record and whether its figures
        // are hidden.
        row->upCityData(citys[key]);
        const auto only = isWhole ? std::nullopt : CfgCityListItem::onlyPlaceShowing(keys[3]);
        for (int place = 0; place < std::ssize(grid.dg.columns); ++place)
            if (!only || only == place)
                grid.drawCell(grid.dg.slotOf(row->dbIndex), place);
    }
}

void CityList::noticeServer(const std::string& order, const Value& data) const
{
    SetNotice(moduleName, CityListEventType::cityList,
        record({ { "logicName", logicNameOf(order) }, { "start", 1 }, { "data", data } }));
}

}
