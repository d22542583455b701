/*
 * Builds the strip of current missions and carries out the one the player confirms. `begin` shows
 * a loading tip and posts the order; the result notices come to `executionMissionCallback`, which
 * removes the tip and closes the screen after a success or a lost reply. Locked missions are drawn
 * at half opacity under a lock and can be read about but not started. With no current missions,
 * `init` shows a text and adds no listeners.
 */
#include "CurrentMissions.h"

#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/expound/constInfo/ExpoundNames.h"
#include "module/missions/constInfo/MissionNames.h"
#include "toolkit/MainFont.h"
#include "toolkit/placed.h"

namespace game {

void CurrentMissions::init()
{
    CUi::init();
    if (lists.current.empty()) {
        back->paintText(
            LanguageInfo::text("mission_notask"), mainFormat(30, 0xFFFF00), { 0, 0, listBand.width, listBand.height });
        return;
    }
    constexpr double pitch = 200, side = 160, stripHeight = 220;
    const auto strip = make<ScrollCanvas>(
        Rectangle { 20, listBand.y + half(listBand.height - stripHeight), listBand.width - 40, stripHeight },
        IOSScrollArea::HORIZONTAL);
    add(strip);
    auto& page = strip->reset({ pitch * lists.current.size(), stripHeight });
    std::vector<Tile> shown;
    for (const auto& mission : lists.current) {
        // The number of tiles so far sets the place: the third mission finds 2 in `shown` and
        // starts at 20 + 400 = 420.
        const Rectangle frame { 20 + pitch * shown.size(), 10, side, side },
            plate { frame.x + 2, frame.y + side + 10, 155, 32 };
        const double opacity = mission.cando ? 1 : 0.5;
        page.paintArt("CPublic_bk_prop", frame, opacity);
        page.paintArt("CDsp_Spr_flyBack", plate, opacity);
        page.paintText(mission.taskobj["name"].toText(), mainFormat(24), plate);
        if (!mission.cando)
            page.add(ornament("collectgen_lock", { frame.x + 38, frame.y + 38, 84, 84 }));
        // The picture and its name plate form one touch area. The tile's index is taken before the
        // tile is appended on the next line.
        page.addArea(frame.joined(plate), handler(this, &CurrentMissions::pressTile, shown.size()));
        shown.push_back({ mission, { frame.x + 3, frame.y + 3, 154, 154 } });
    }
    const auto link = back->paintText(LanguageInfo::text("mission_viewalltask"), mainFormat(24, 0xFFFF00),
        { STAGE_WIDTH - 190.0, back->height() - 50, 170, 36 });
    back->addArea(link, handler(this, &CurrentMissions::showAllMissions));
    // At least one tile is needed here, which the early return for an empty list ensures.
    showTiles(strip->page, std::move(shown), 156);
    // From the start, as the player may have closed the screen after his order, and opened it again.
    AddListener(moduleName, MissionCommandName::executionMissionOK,
        whileOpen(&CurrentMissions::executionMissionCallback, true));
    AddListener(moduleName, MissionCommandName::executionMissionError,
        whileOpen(&CurrentMissions::executionMissionCallback, false));
}

void CurrentMissions::release()
{
    // The tab may close while an order is still unanswered, with its tip showing.
    HideLoadingTip();
    MissionTab::release();
}

void CurrentMissions::describe(const MissionLists::Entry& mission)
{
    const auto& task = mission.taskobj;
    showLines({ LanguageInfo::text("mission_decs") + ':' + task["summary"].toText()
            + (mission.cando ? "" : LanguageInfo::text("mission_notReady")),
        task["award"] ? LanguageInfo::text("mission_award1") + ':' + lists.getAwardInfo(task["award"], true) : "" });
}

std::vector<std::string> CurrentMissions::boxButtons(const MissionLists::Entry& mission) const
{
    if (mission.cando)
        return { LanguageInfo::text("mission_cancel"), LanguageInfo::text("mission_executionBtn") };
    // The base class begins a mission on button 1, so leaving that button out keeps a locked
    // mission from starting.
    return { LanguageInfo::text("mission_cancel") };
}

void CurrentMissions::begin(const Value& task)
{
    ShowLoadingTip(LanguageInfo::text("mission_executioning"));
    postOrder(
        MissionCommandName::mainMission, MissionCommandName::executionMission, record({ { "tasknum", task["id"] } }));
}

// `isDone` is bound when the listener is added, so one method serves both notices. A plain refusal
// leaves the screen open for another choice.
void CurrentMissions::executionMissionCallback(bool isDone, const NoticeEvent& notice)
{
    HideLoadingTip();
    if (isDone || notice.body["isLost"]) // what became of it shows when the screen opens again
        postOrder(MissionCommandName::mainMission, MissionCommandName::missionClose);
}

void CurrentMissions::showAllMissions()
{
    SetNotice(ModuleName::expound, ExpoundCommandName,
        record({ { "logicName", ETExpound::OpenMoreInfoLink },
            { "openUrl", HelpType::GetHelpUrl(HelpType::helpType_allMission) } }));
}

}
