// What a tap on the map does while the player looks around.

#include "CMap.h"
#include "SCityDetail.h"

#include "app/ConstInfo.h"
#include "app/Facade.h"
#include "app/LanguageInfo.h"
#include "app/MasterSwitch.h"
#include "app/ModuleName.h"
#include "map/CityView.h"
#include "map/MapContain.h"
#include "module/map/CCityDB.h"
#include "module/map/constInfo/MapNames.h"
#include "module/map/rules/describeCity.h"
#include "runtime/core/PropertyTable.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

constexpr auto ownForce = "-2"; // no general leads it

constexpr int firstChapterLevel = 25; // the highest level of a city in the first chapter

bool isDue(const Value& city) { return isLordsCity(city) && city["timeRe"].toInt() == 0; }
// Gives all the lord's cities one common key, whatever their `masterID` holds, so that they can be
// compared as a single force.
std::string forceOf(const Value& city) { return isLordsCity(city) ? ownForce : city["masterID"].toText(); }

}

// Sorts a tap by the map's mode. Until the first data is complete `allCitys` is empty and taps are
// dropped. During a selection even a tap beside the cities, with an empty key, goes to `pickCity`,
// so it doesn't count as `clickMap`.
void CMap::clickCity(const std::string& key)
{
    if (!takesTouches() || allCitys.empty())
        return;
    if (mapSwitch.type == switchMap::MAPTYPE_SELECT)
        pickCity(key);
    else if (key.empty())
        clickMap();
    else
        SltForce(key);
}

// `SelectTargrtCity` calls this as well, to take down the names that a selection has put up.
void CMap::clickMap()
{
    for (const auto& [key, city] : allCitys)
        setNameState(key, NameState::hidden);
    HideForce();
}

void CMap::SltForce(const std::string& key)
{
    const auto tapped = city(key);
    const auto conf = store.cityFixedData[key];
    // In the player's own world, a configured city without data gets the message about the next
    // chapter. Bandits' cities are excepted: without data, they ignore the tap, as does any such
    // city in another lord's world.
    if (!(tapped && tapped->cityData) && isOwnWorld() && conf && kindOf(conf) != CityKind::bandits) {
        AddMsg(LanguageInfo::text("maps_openChapterTwo"));
        return;
    }
    if (!tapped || !tapped->cityData)
        return;
    // The cities of nobody, and of the lord himself, have none.
    const auto leader = store.genData[generalKey(forceOf(tapped->cityData))];
    // The names come first, because `showSmallCityDetail` opens only for a city whose `clickState`
    // is already `shown`.
    nameForceOf(key);
    CitySpecialAction(key);
    if (leader)
        ShowForce(leader);
    else
        HideForce();
}

/** Shows the city's name, and faintly those of all cities of its force. */
void CMap::nameForceOf(const std::string& key)
{
    // The caller has checked that this city exists and has data.
    const auto force = forceOf(city(key)->cityData);
    for (const auto& [other, city] : allCitys)
        if (city->cityData)
            setNameState(other, forceOf(city->cityData) == force ? NameState::faint : NameState::hidden);
    // Comes after the loop, which has just made the tapped city's name faint along with the rest
    // of its force.
    setNameState(key, NameState::shown);
}

/** The text that names the force's leader. */
std::string CMap::masterText(const Value& general) const
{
    const auto names = store.genConData[generalKey(general["id"])];
    auto name = generalName(names);
    if (const auto more = names["z"].toText(); !more.empty())
        name += "(" + more + ")";
    return LanguageInfo::text("map_sltforce", { { "[name]", name } });
}

// A city without a special action is handled as an ordinary one. "openModule" starts the named
// module, and any other action does nothing.
void CMap::CitySpecialAction(const std::string& key)
{
    const auto special = city(key)->specialAction;
    if (!special["action"]) {
        ClickCity(key, store.cityData[key]); // the `CCity`'s record may be up to a second old
        return;
    }
    if (special["action"] != "openModule")
        return;
    const auto module = special["moduleName"].toText();
    Facade::getInstance().registerModule(module); // creates the module's switch
    if (const auto opening = MasterSwitch::getInstance().retrieveSwitch(module); opening && special["switchData"]) {
        // The style is cleared before the new values are set, so that nothing from an earlier
        // opening mixes with them, and filled before `StartModule`, so that the module finds it
        // ready.
        opening->clearStyle();
        setProperties(opening->getStyleItem(), special["switchData"]);
    }
    StartModule(module);
}

// Only a city in the player's own world for which `isDue` holds leads to a tax order. All others,
// and every city of another lord's world, open the small detail window.
void CMap::ClickCity(const std::string& key, const Value& city)
{
    if (!isOwnWorld() || !isDue(city)) {
        showSmallCityDetail(key);
        return;
    }
    const auto order
        = record({ { "type", ETSCityDetail::getTax }, { "cid", key }, { "data", city }, { "auto", false } });
    // While this city is collecting, the order also lists the `cid` of every due city. With three
    // due cities, the list holds three entries, the tapped one among them if it is due in the
    // store.
    if (city["status"].toInt() == CityStatus::collecting)
        order.set("taxCityArr", GetCanTaxCity());
    SetNotice(ModuleName::map, MapEventType::MapOrder, order);
}

Value CMap::GetCanTaxCity() const
{
    const auto cities = list();
    for (const auto& [key, city] : store.cityData.fields())
        if (isDue(city))
            cities.push(city["cid"]);
    return cities;
}

// Fills the window's `dbItem` completely before the window goes on the stage and is refreshed. It
// does nothing if the city has no record or its name isn't the one shown in full.
void CMap::showSmallCityDetail(const std::string& key)
{
    const auto tapped = city(key);
    if (!store.cityData.has(key) || !tapped || tapped->clickState != NameState::shown)
        return;
    // The window is kept and reused, so its listener is added just once.
    if (!sCityDetail) {
        sCityDetail = make<SCityDetail>();
        sCityDetail->init();
        // The two-finger gesture closes all windows without posting a notice.
        sCityDetail->onRemovedFromStage.add(handler(this, &CMap::CityShowBoxClose));
    }
    fillCity(sCityDetail->dbItem, key);
    fillPlayer(sCityDetail->dbItem);
    // The order matters: every notice to the top-level box enables the map's touches again.
    AddDisObjInTopLevel(sCityDetail);
    mapContain->setClickState(false);
    sCityDetail->refresh();
}

void CMap::fillCity(SCDDB& item, const std::string& key) const
{
    const auto tapped = city(key);
    const auto data = store.cityData[key];
    if (const auto view = mapContain->cityViewHashMap.get(CityVo::getID(key)))
        item.globalCenterPos = view->getRctLocalToGlobal();
    item.cID = key;
    item.cName = tapped->cityConData["name"].toText();
    item.UID = ConstInfo::getInstance().currentMapUid;
    item.cData = data;
    item.cityConfData = tapped->cityConData;
    item.genJogs = int(data["onJobGenArr"].size());
    item.genOpps = int(data["joblessGenArr"].size());
    item.genInJails = int(data["prisonGenArr"].size());
    item.cMsg = describeCity::getInstance().describeCityByCityData(item.UID, data);
    item.cellarStatus = data["jiu"]["nowType"].toInt();
    item.alchemyStatus = data["dan"]["nowType"].toInt();
    item.cellarSurplusTime = curCellarStatus(key, "jiu");
    item.alchemySurplusTime = curCellarStatus(key, "dan");
    item.cellarLv = data["cellarLv"].toInt();
    item.alchemyLv = data["alchemyLv"].toInt();
    item.cityUpdatePeople = pubinfoConData["cityUpdatePeopleArr"][data["level"].toInt()].toInt();
}

// These values come from the player's own data and the configuration, even while `fillCity`
// describes a city in another lord's world.
void CMap::fillPlayer(SCDDB& item) const
{
    const auto& rules = pubinfoConData;
    item.getCityNum = userData4["getCityNum"].toInt();
    item.loginDays = userData["analytics"]["days"].toInt();
    item.fightTimes = userData["analytics"]["userAttTotalTimes"].toInt();
    item.fightNeedtime = rules["beAttackedInterval"].toInt();
    item.limitFightTimes = rules["userAttLimitTimes"].toInt();
    // While `isTwo` is 0 the limit is 25, whatever `MAXCITYLEVEL` says.
    item.maxCityLevel = userData["isTwo"].toInt() == 0 ? firstChapterLevel : rules["MAXCITYLEVEL"].toInt();
    item.vipTimeMinus = rules["privilegeObj"]["privilege29"]["ratio"][userData["vipLevel"].toInt()].toInt();
    item.myGodData = userData["myGodData"];
    item.actWarConData = actWarConData["con"];
    item.canAttackOther = GetCanAttackArr();
}

/** Milliseconds until the city's cellar ("jiu") or furnace ("dan") is done; -1 while it is idle. */
double CMap::curCellarStatus(const std::string& key, const char* kind) const
{
    const auto work = store.cityData[key][kind];
    if (work["nowType"].toInt() == 0)
        return -1;
    // With `doNeedTime` 900 and a start ten minutes ago, 900000 - 600000 leaves 300000. Work that
    // is overdue but still has a `nowType` gives 0, which keeps it distinct from the -1 of an idle
    // one.
    const double passed = serverMilliseconds() - BaseFun::CreateDate(work["doStartTime"].toText()).time;
    return std::max(0.0, work["doNeedTime"].toNumber() * 1000 - passed);
}

// Runs whenever the window leaves the stage, however it was closed, and so undoes the
// `setClickState(false)` of `showSmallCityDetail`.
void CMap::CityShowBoxClose() { mapContain->setClickState(true); }

}
