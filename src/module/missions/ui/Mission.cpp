/*
 * Asks for the missions' data, checks it, and then shows one tab at a time. `onData` creates
 * `lists`, to which the tab keeps a reference, so `release` drops the tab before it resets
 * `lists`. The selected label is kept in the shared `SwitchMission` and therefore outlasts a
 * release of this screen.
 */
#include "Mission.h"

#include "CompletedMissions.h"
#include "CurrentMissions.h"
#include "app/LanguageInfo.h"
#include "module/missions/constInfo/MissionNames.h"
#include "module/missions/stateswitch/SwitchMission.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/placed.h"

namespace game {

void Mission::init()
{
    CUi::init();
    add(make<ScreenFrame>(LanguageInfo::text("mission_titile"), handler(this, &Mission::goBack)));
    ShowLoadingTip(LanguageInfo::text("mission_init"), 0x88413131, this);
    askData({ .player = "0|4|1|2|3",
                .tables = "cityConProp.data|generalConProp.data|propsConProp.data|pubinfo.data|task.data" },
        whileOpen(&Mission::onData));
}

void Mission::release()
{
    HideLoadingTip();
    releaseTab();
    removeAll();
    // `buildTabBar` places tabs by the size of `options`; with two old ones left, `refresh` would
    // start at x 382 instead of 30.
    options.clear();
    lists.reset();
    CUi::release();
}

void Mission::refresh()
{
    release();
    init();
}

void Mission::onData(const Value& all)
{
    HideLoadingTip();
    lists.emplace(all);
    if (const auto readiness = lists->checkData_ready(); readiness != MissionLists::Readiness::ok) {
        refuse(readiness == MissionLists::Readiness::no4city ? "mission_prepare0" : "mission_prepare");
        return;
    }
    buildTabBar();
    handlerMissionsContent();
}

void Mission::refuse(const char* textKey)
{
    AddMsg(LanguageInfo::text(textKey), { .title = LanguageInfo::text("mission_msgtitle") });
    app().clock.after(100, whileOpen(&Mission::close));
}

void Mission::buildTabBar()
{
    for (const auto& label : { SwitchMission::currentMission(), SwitchMission::completeMission() }) {
        const auto option = placed(make<ShopTable>(), { 30.0 + 176 * options.size(), 82 });
        option->setLabel(label);
        option->onPress.add(handler(this, &Mission::onOption, label));
        options.push_back(option);
        add(option);
    }
}

void Mission::onOption(const std::string& label)
{
    // `exchange` stores the new label and returns the old one, so pressing the selected tab again
    // rebuilds nothing.
    if (std::exchange(SwitchMission::getInstance().optionType, label) != label)
        handlerMissionsContent();
}

void Mission::handlerMissionsContent()
{
    // A label that matches neither tab leaves the screen without content until a tab is pressed.
    const auto& shown = SwitchMission::getInstance().optionType;
    for (const auto& option : options)
        option->setSelectStatus(option->label() == shown);
    // The former tab refers to `lists`, so it goes before they are refilled.
    releaseTab();
    lists->handlerMissionList(SwitchMission::getInstance().missionType);
    if (shown == SwitchMission::currentMission())
        tab = make<CurrentMissions>(*lists);
    else if (shown == SwitchMission::completeMission())
        tab = make<CompletedMissions>(*lists);
    else
        return;
    add(tab);
    tab->init();
}

void Mission::releaseTab()
{
    // `tab` is emptied first, so a repeated call does nothing, as when `release` follows `goBack`.
    if (const auto former = std::exchange(tab, {}))
        former->release();
}

void Mission::goBack()
{
    releaseTab();
    close();
}

void Mission::close() { postOrder(MissionCommandName::mainMission, MissionCommandName::missionClose); }

}
