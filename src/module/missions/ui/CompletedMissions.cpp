/*
 * Shows the completed missions, 27 to a page, and runs the sweeps. A confirmed mission reaches
 * `begin`, which orders a sweep through `saodang_next`. The result notices go to `panel`, whose
 * `onNext` leads back to `saodang_next` for another sweep of the mission in `swept`, and whose
 * `onStop` hides the stop button. With no completed missions, `init` stops after the empty grid
 * and a text, so the page bar and the sweep controls are not added.
 */
#include "CompletedMissions.h"

#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "module/missions/constInfo/MissionNames.h"
#include "toolkit/MainFont.h"
#include "toolkit/placed.h"

namespace game {

namespace {

constexpr int rowNum = 3, colNum = 9, pageNum = rowNum * colNum;
constexpr Point cellPitch { 100, 95 };
constexpr double cellSide = 84;
// The pitch counts only the steps between cells, and the last cell adds its side: 100 * 8 + 84 =
// 884 wide, 95 * 2 + 84 = 274 high.
constexpr Point gridSize { cellPitch.x * (colNum - 1) + cellSide, cellPitch.y*(rowNum - 1) + cellSide };

}

void CompletedMissions::init()
{
    CUi::init();
    grid = placed(make<TapCanvas>(gridSize), { 1.0 * half(STAGE_WIDTH - gridSize.x), listBand.y + 20 });
    add(grid);
    setPageListData();
    if (lists.completed.empty()) {
        back->paintText(LanguageInfo::text("mission_nocomp"), mainFormat(28),
            { 0, listBand.height, infoBand.width, infoBand.height });
        return;
    }
    pageBar->refreshCurPage(curPage, maxPage());
    pageBar->onTap.add(handler(this, &CompletedMissions::turnPageClick));
    add(placed(pageBar, { 1.0 * half(STAGE_WIDTH - pageBar->width()), grid->y + gridSize.y + 20 }));
    buildSweep();
}

void CompletedMissions::buildSweep()
{
    const Rectangle plate { STAGE_WIDTH - 236.0, listBand.y - 44, 180, 40 };
    add(ornament("C_CountDownBack", plate));
    count = make<ValueBand>(plate, mainFormat(22));
    add(count);
    const auto help = placed(BaseFun::GetObjByClassName("CPublic_btn_help"), { plate.x + plate.width, plate.y });
    help->onTap.add(handler(this, &CompletedMissions::showHelp));
    add(help);
    // Fills in the number at once; the watch below renews it when the player's node changes.
    changeSaoDangNum();
    watchData({ "0.saoDangTimes" }, whileOpen(&CompletedMissions::changeSaoDangNum));

    stopButton->setLabel(LanguageInfo::text("mission_stopBtn"));
    stopButton->visible = false;
    stopButton->onTap.add(handler(this, &CompletedMissions::saodang_stop));
    add(placed(stopButton, { STAGE_WIDTH - stopButton->width() - 24, STAGE_HEIGHT - stopButton->height() - 16 }));
    panel->onNext = handler(this, &CompletedMissions::saodang_next);
    panel->onStop = handler(this, &CompletedMissions::hideStopButton);
    add(panel);
    AddListener(moduleName, MissionCommandName::saodangOK, whileOpen(&CompletedMissions::onSwept));
    AddListener(moduleName, MissionCommandName::saodangError, handler(panel.get(), &Saodang::onFailure));
}

void CompletedMissions::release()
{
    // Hands over an award the panel hasn't shown yet, so that leaving the tab doesn't lose it.
    AddMsg(panel->saodang_stop());
    MissionTab::release();
}

// Rounds up: 28 missions give (28 + 26) / 27 = 2 pages, 27 give 1, and none give 0.
int CompletedMissions::maxPage() const { return (static_cast<int>(lists.completed.size()) + pageNum - 1) / pageNum; }

void CompletedMissions::setPageListData()
{
    grid->reset(gridSize);
    std::vector<Tile> shown;
    for (int index = 0; index < pageNum; ++index) {
        const Rectangle cell { cellPitch.x * (index % colNum), cellPitch.y * (index / colNum), cellSide, cellSide };
        // Pages count from 0, so cell 3 of page 1 is entry 27 + 3 = 30.
        const std::size_t entry = curPage * pageNum + index;
        const bool isFilled = entry < lists.completed.size();
        grid->paintArt("CPublic_bk_prop", cell, isFilled ? 1 : 0.5);
        if (!isFilled)
            continue;
        // The size before the tile is appended is the index it will have, so this line must stay
        // ahead of `push_back`.
        grid->addArea(cell, handler(this, &CompletedMissions::pressTile, shown.size()));
        shown.push_back({ lists.completed[entry], { cell.x + 2, cell.y + 2, 80, 80 } });
    }
    // `showTiles` selects tile 0 with a checked access, which throws if there is none.
    if (!shown.empty())
        showTiles(grid, std::move(shown), cellSide);
}

void CompletedMissions::turnPageClick(TouchEvent& tap)
{
    const auto pressed = TurnPage::buttonAt(pageBar->toLocal(tap.stage));
    const auto next = pressed ? TurnPage::pageAfter(*pressed, curPage, maxPage()) : std::nullopt;
    // A tap beside the buttons, or one that leads to no other page, keeps the grid and the
    // selection as they are.
    if (!next || *next == curPage)
        return;
    curPage = *next;
    pageBar->refreshCurPage(curPage);
    setPageListData();
}

void CompletedMissions::changeSaoDangNum()
{
    count->setText(LanguageInfo::text("mission_saodanghelpTitle") + ':' + std::to_string(lists.sweepsLeft()));
}

void CompletedMissions::showHelp()
{
    ShowExpound(LanguageInfo::text("mission_saodanghelpTitle"), LanguageInfo::text("mission_saodanghelpInfo"),
        HelpType::GetHelpUrl(HelpType::helpType_mission));
}

void CompletedMissions::describe(const MissionLists::Entry& mission)
{
    const auto& task = mission.taskobj;
    // `showLines` leaves out empty strings, so a mission without a summary or second award gets no
    // blank line.
    showLines({ task["name"].toText(),
        task["summary"] ? LanguageInfo::text("mission_decs") + "：" + task["summary"].toText() : "",
        task["award2"] ? LanguageInfo::text("mission_award2") + ':' + lists.getAwardInfo(task["award2"], false)
                + "<font color='#ffff00'>" + LanguageInfo::text("mission_saodangtip") + "</font>"
                       : "" });
}

std::vector<std::string> CompletedMissions::boxButtons(const MissionLists::Entry&) const
{
    return { LanguageInfo::text("mission_cancel"), LanguageInfo::text("mission_saodangBtn") };
}

void CompletedMissions::begin(const Value& task)
{
    AddMsg(panel->saodang_stop()); // the award of the sweep before, if it hasn't shown yet
    swept = task;
    stopButton->visible = true;
    saodang_next();
}

void CompletedMissions::saodang_next()
{
    // Read afresh for every sweep. The panel is told the number even when it is 0, but an order
    // goes out only above 0.
    const int times = lists.sweepsLeft();
    panel->saodang_do(times);
    if (times > 0)
        postOrder(MissionCommandName::mainMission, MissionCommandName::saodang, record({ { "tasknum", swept["id"] } }));
}

void CompletedMissions::saodang_stop()
{
    panel->finish();
    hideStopButton();
}

}
