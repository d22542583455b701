/*
 * Carries out the orders that can be given for a city. execute picks a method by logicName and
 * hands it the whole notice body, which doubles as the city's record. The methods that open a
 * screen first fill in its shared switch object and then start it, since the settings travel
 * through that object and not through the call. The attacks all end in startWizard and differ in
 * which side is already known.
 */
#include "CmdSCityDetail.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/citydetail/stateswitch/switchCityDetail.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/map/constInfo/MapNames.h"
#include "module/shell/lookUps.h"
#include "services/Utilities.h"

namespace game {

namespace {

std::string keyOf(const Value& city) { return cityKey(city["cid"]); }

}

void CmdSCityDetail::execute(const NoticeEvent& notice)
{
    // A name that isn't in the table does nothing. A new order needs a row here and a method with
    // the same signature.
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

/** A read-only list that includes the generals who hold a post. */
void CmdSCityDetail::showAllGens(const Value& city) const
{
    auto& generals = switchGenDisplay::getInstance().getItem();
    // Comes before the settings below, so that they are made on a cleared style.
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
    // Points at the only key in the list above.
    shown.cityIndex = 0;
    shown.UID = city["UID"].toText();
    StartModule(ModuleName::cityDetail);
}

// The city is the departure, and the empty target is still open.
void CmdSCityDetail::fight(const Value& city) const { startWizard(keyOf(city), "", ownUid()); }

// The reverse of fight: the target is set, and the departure is still open.
void CmdSCityDetail::fightOthers(const Value& city) const { startWizard("", keyOf(city), ownUid()); }

/** The player attacks from his own city of the same name. */
void CmdSCityDetail::plunder(const Value& city) const
{
    // A computer city with master -1 has no lord, so there is only a message and no attack.
    if (kindOf(city) == CityKind::computers && city["masterID"] == "-1") {
        AddMsg(LanguageInfo::text("map_emptycityPlunder"));
        return;
    }
    const auto own = cityRecord(city["cid"]);
    // Both keys are the same, because the two cities share their cid; only the target's uid, that
    // of the shown world, tells them apart. The player's city must exist and be a lord's city.
    if (own && isLordsCity(own))
        startWizard(keyOf(city), keyOf(city), ConstInfo::getInstance().currentMapUid);
    else
        AddMsg(BaseFun::ReplaceString(
            { "[name]" }, { city["cityName"] }, LanguageInfo::text("cityDetail_hasNoSelectCity")));
}

void CmdSCityDetail::startWizard(
    const std::string& departure, const std::string& target, const std::string& targetUID) const
{
    // Must be configured before the notice goes out to the fightHandle module.
    switchFightHandle::getInstance().configureSwitch(departure, target, targetUID, list(), false);
    SetNotice(ModuleName::fightHandle, FightHandleCommandName);
}

}
