#include "CmdSCityDetail.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/citydetail/stateswitch/switchCityDetail.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/map/constInfo/MapNames.h"
#include "module/shell/proxy/ProxyUser.h"
#include "services/Utilities.h"

namespace game {

namespace {

std::string keyOf(const Value& city) { return "city" + city["cid"].toText(); }

}

void CmdSCityDetail::execute(const NoticeEvent& notice)
{
    static const std::pair<const char*, void (CmdSCityDetail::*)(const Value&) const> orders[] {
        { ETSCityDetail::ShowAllGens, &CmdSCityDetail::showAllGens },
        { ETSCityDetail::ShowCityDetail, &CmdSCityDetail::showCityDetail },
        { ETSCityDetail::fight, &CmdSCityDetail::fight },
        { ETSCityDetail::fightOthers, &CmdSCityDetail::fightOthers },
        { ETSCityDetail::plunder, &CmdSCityDetail::plunder },
    };
    for (const auto& [name, order] : orders)
        if (notice.body["logicName"] == name)
            (this->*order)(notice.body);
}

/** To look at only, with those who hold a post. */
void CmdSCityDetail::showAllGens(const Value& city) const
{
    auto& generals = switchGenDisplay::getInstance().getItem();
    generals.clearStyle();
    generals.UID = city["UID"].toText();
    generals.switch_showCity = list({ city["cid"] });
    generals.switch_hideAppoint = false;
    generals.control_selectMaxGensNum = 0;
    generals.control_selectGensTip
        = LanguageInfo::text("cityDetail_showAllGensTip", { { "[cityName]", city["cityName"].toText() } });
    StartModule(ModuleName::genList);
}

void CmdSCityDetail::showCityDetail(const Value& city) const
{
    auto& shown = switchCityDetail::getInstance();
    shown.cityid = list({ keyOf(city) });
    shown.cityIndex = 0;
    shown.UID = city["UID"].toText();
    StartModule(ModuleName::cityDetail);
}

void CmdSCityDetail::fight(const Value& city) const { startWizard(keyOf(city), "", ConstInfo::getInstance().uid); }

void CmdSCityDetail::fightOthers(const Value& city) const
{
    startWizard("", keyOf(city), ConstInfo::getInstance().uid);
}

/** The player attacks from his own city of the same name. */
void CmdSCityDetail::plunder(const Value& city) const
{
    if (city["ctype"].toInt() == 1 && city["masterID"] == "-1") {
        AddMsg(LanguageInfo::text("map_emptycityPlunder"));
        return;
    }
    const auto& player = ConstInfo::getInstance();
    const auto users = GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData);
    const auto own = users->GetUserData(player.uid, "1.citys")[keyOf(city)];
    if (own && own["ctype"].toInt() == 0)
        startWizard(keyOf(city), keyOf(city), player.currentMapUid);
    else
        AddMsg(BaseFun::ReplaceString(
            { "[name]" }, { city["cityName"] }, LanguageInfo::text("cityDetail_hasNoSelectCity")));
}

void CmdSCityDetail::startWizard(
    const std::string& departure, const std::string& target, const std::string& targetUID) const
{
    switchFightHandle::getInstance().configureSwitch(departure, target, targetUID, list(), false);
    SetNotice(ModuleName::fightHandle, FightHandleCommandName);
}

}
