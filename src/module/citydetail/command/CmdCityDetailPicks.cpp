/*
 * Lets the player pick generals, and for a move another city, then sends the order or hands it to
 * the command of the list of generals. An action that needs a pick runs in two passes: on the
 * start it fills the shared options of the list and opens it, and on the answer it reads the picks
 * and acts on them. Moving generals takes three, with the map before the list. Between passes the
 * action stays open in the process controller, and start still holds the body that began it. An
 * attack passes control to the fight wizard.
 */
#include "CmdCityDetail.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/citydetail/constInfo/CityDetailNames.h"
#include "module/citydetail/rules/cityRules.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/lists/genlist/command/CmdLogicProcessController.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/lists/genlist/constInfo/GenListNames.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/map/stateswitch/switchMap.h"
#include "module/shell/lookUps.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

// Takes two text keys, not texts: both are looked up before they are put into the sentence.
std::string nobodyFitsText(const char* kindKey, const char* workKey)
{
    return filledText("genList_tip_noGenMatchDisplay_desc",
        { { "@genType@", LanguageInfo::text(kindKey) }, { "@workType@", LanguageInfo::text(workKey) } });
}

}

GenListDspItem& CmdCityDetail::listOfCity() const
{
    // The item is a shared instance, not a copy. Whatever the caller sets must come after this
    // call, because clearStyle resets the options.
    auto& item = switchGenDisplay::getInstance().getItem();
    item.clearStyle();
    item.openerModuleName = moduleName;
    item.openerCommandName = CityDetailCommandName::cityDetail;
    // Comes back with the answer, so that the command knows which action to resume.
    item.openerParamsArr = list({ action });
    item.UID = uid;
    item.switch_showCity = list({ start["cid"] });
    return item;
}

// Narrows listOfCity to generals who serve the player, are not in jail and have no work, with at
// most the given number to pick. Callers loosen or replace single options afterwards.
GenListDspItem& CmdCityDetail::listOfIdle(int most) const
{
    auto& item = listOfCity();
    item.switch_showMaster = list({ GenListStyle::servingGenerals });
    item.switch_hideMyGenInJail = true;
    item.switch_hideWorking = true;
    item.control_selectMaxGensNum = most;
    return item;
}

/** Hides the screen first, because an empty list answers at once and shows the screen again. */
void CmdCityDetail::openList() const
{
    // The answer can arrive while StartModule is still running, so the action must already be
    // waiting for it.
    awaitAnswer();
    view.hideUi(moduleName);
    StartModule(ModuleName::genList);
}

Value CmdCityDetail::pickedKeys(const Value& body) const
{
    // The action has ended when absent is returned, so callers just stop and must not end it a
    // second time. A list that is returned has at least one key, which makes keys[0] valid.
    if (body["selectGens"].size() == 0) {
        goBack();
        return {};
    }
    const auto keys = list();
    for (const auto& id : body["selectGens"].items())
        keys.push(generalKey(id));
    return keys;
}

// Passes a batch order to the list's command as if it had been started there: the answer's fields
// are kept, but selectGens now holds keys instead of ids. An absent destination leaves destcity
// out, as for a search.
void CmdCityDetail::handToOrders(
    const char* order, const Value& body, const Value& keys, const Value& destination) const
{
    const auto handed = record(body.fields());
    handed.set("logicName", logicNameOf(order));
    handed.set("param", list({ logicNameOf(order) }));
    handed.set("start", 1);
    handed.set("selectGens", keys);
    if (!destination.isAbsent())
        handed.set("destcity", destination);
    SetNotice(ModuleName::genList, GenListEventType::LogicProcessController, handed);
    goBack();
}

void CmdCityDetail::showGenerals()
{
    // The list is just for viewing here, so an answer from it does nothing but end the action.
    if (!isStart())
        return goBack();
    auto& item = listOfCity();
    item.switch_hideAppoint = false;
    item.control_selectGensTip
        = LanguageInfo::text("cityDetail_showAllGensTip", { { "[cityName]", start["cityName"].toText() } });
    openList();
}

void CmdCityDetail::setDefence(const Value& body)
{
    if (isStart()) {
        // The city's level is the index into the table of places: at level 3, entry 3 is the
        // number of generals who can be picked.
        const int places = start["cityActGenNumArr"][start["cityLevel"].toInt()].toInt();
        auto& item = listOfIdle(places);
        // Takes back one option of listOfIdle, so that generals at work can be chosen for the
        // defence too.
        item.switch_hideWorking = false;
        item.control_defalutSelectGens = start["defalutSelectGens"];
        item.sort_SortPowClass = GenSort::csort_ByAttStatus;
        item.control_selectGensTip = LanguageInfo::text("genList_tip_selectGen_setdefence",
            { { "@num@", std::to_string(places) }, { "@cityname@", start["cityName"].toText() } });
        openList();
    } else if (const auto keys = pickedKeys(body)) {
        proxy->setDefence(keys);
        goBack();
    }
}

void CmdCityDetail::repair(const Value& body)
{
    // The player is not asked for a sum, so the repair order carries this fixed one as its money.
    constexpr int whateverItCosts = 99999;
    if (isStart()) {
        auto& item = listOfIdle(1);
        item.switch_hideCivilian = true;
        item.control_selectGensTip = LanguageInfo::text("genList_tip_selectGen_repaircity");
        item.control_noSelectGensTip = nobodyFitsText("genType_militaryAttache", "cityDetailLabel3");
        openList();
    } else if (const auto keys = pickedKeys(body)) {
        proxy->repairCity(start["cid"].toText(), keys[0].toText(), whateverItCosts);
        goBack();
    }
}

void CmdCityDetail::spy(const Value& body)
{
    constexpr int leastCities = 4;
    if (playerData("4.getCityNum").toInt() < leastCities)
        return AddMsg(LanguageInfo::text("getList_tip_cannotDiebao"),
            { .title = LanguageInfo::text("genList_expButsName_diebao") });
    if (isStart())
        return pickSpy();
    const auto keys = pickedKeys(body);
    if (!keys)
        return;
    // The city checked is the one the picked general is in, which can differ from the city to be
    // spied on. On refusal the action ends without showing the city again.
    if (!IsCanDispatchEvent(action, generalRecord(keys[0])["cityID"]))
        return logic->releaseLogic();
    goBack();
    // A city in the player's own world is sent with the owner "-1", one in another lord's world
    // with that lord's uid.
    proxy->GetCityInfo(keys[0].toText(), start["cid"].toInt(), uid == ownUid() ? "-1" : uid);
}

void CmdCityDetail::pickSpy() const
{
    auto& item = listOfIdle(1);
    // The spy comes from the player's own generals, wherever they are, while the city on the
    // screen may be another lord's. So both the lord and the city set by listOfCity are replaced.
    item.UID = ownUid();
    item.switch_showCity = {};
    item.switch_hideCivilian = true;
    // The same level fills the text for an empty list below, so the player reads the limit that
    // was applied.
    item.switch_hideGenLowerLevel = start["genDBLevel"].toInt();
    item.control_selectGensTip = LanguageInfo::text("genList_tip_selectGen_diebao");
    item.control_noSelectGensTip
        = filledText("cityDetail_tipNoGenCanDieBao", { { "@minGenLv@", start["genDBLevel"] } });
    openList();
}

void CmdCityDetail::searchGenerals(const Value& body)
{
    if (isStart()) {
        auto& item = listOfIdle(start["searchGensNum"].toInt());
        item.switch_hideMilitaryPost = true;
        item.control_selectGensTip
            = LanguageInfo::text("genList_tip_selectGen_searchgen", { { "@num", start["searchGensNum"].toText() } });
        // Whoever starts the action supplies this text, unlike the other lists, whose texts are
        // chosen here.
        item.control_noSelectGensTip = start["control_noSelectGensTip"].toText();
        openList();
    } else if (const auto keys = pickedKeys(body)) {
        handToOrders(genListEventType::GenList_BatchSearchGen, body, keys, {});
    }
}

void CmdCityDetail::callIn(const Value& body)
{
    if (isStart()) {
        auto& item = listOfIdle(10);
        item.UID = ownUid();
        // Generals are shown from the cities named at the start instead of from this one, which is
        // their destination in the order below.
        item.switch_showCity = start["callInCities"];
        item.control_selectGensTip = LanguageInfo::text("gendetails_pjSelectTip");
        item.control_noSelectGensTip = LanguageInfo::text("genList_tip_noMatchDsp_setDefense_desc");
        openList();
    } else if (const auto keys = pickedKeys(body)) {
        handToOrders(genListEventType::GenList_BatchMove, body, keys, start["cid"]);
    }
}

void CmdCityDetail::fillPost(const Value& body)
{
    if (isStart()) {
        // The post's list has the officer first, then the civilian. An empty first entry therefore
        // asks for an officer and a filled one for a civilian, and exactly one of the two kinds is
        // hidden from the list.
        const bool hasOfficer = bool(start["appointdata"][0]);
        const auto* kind = hasOfficer ? "genType_civilian" : "genType_militaryAttache";
        auto& item = listOfIdle(1);
        item.switch_hideMilitaryPost = hasOfficer;
        item.switch_hideCivilian = !hasOfficer;
        item.control_selectGensTip
            = LanguageInfo::text("cityDetail_selectGens", { { "@gen", LanguageInfo::text(kind) } });
        item.control_noSelectGensTip = nobodyFitsText(kind, "genList_genStatus_appoint");
        openList();
    } else if (const auto keys = pickedKeys(body)) {
        // The request takes the post's list, rebuilt from the one at the start with the new
        // general in it, rather than the general's key alone.
        proxy->CityAppointGens(start["appointkey"].toText(),
            cityRules::withHolder(start["appointdata"], keys[0].toText()), start["cid"].toText());
        goBack();
    }
}

// Needs no pick, so the request goes out on the first call. It is the one fillPost sends, with a
// shortened list.
void CmdCityDetail::vacatePost()
{
    proxy->CityAppointGens(
        start["appointkey"].toText(), cityRules::withoutLastHolder(start["appointdata"]), start["cid"].toText());
}

/** The first answer is the destination from the map, the second the generals from the list. */
void CmdCityDetail::moveGenerals(const Value& body)
{
    if (isStart())
        return pickDestination();
    // The controller gathers the bodies in order: the start is 0, the map's answer 1 and the
    // list's answer 2. Two bodies mean that the map has just answered, three that the generals are
    // picked. Without a city from the map the move ends.
    const auto bodies = logic->curLogic->datas;
    const auto destination = bodies[1]["cityid"];
    if (!destination)
        goBack();
    else if (bodies.size() == 2)
        pickMovers(numberOfKey(destination));
    else if (const auto keys = pickedKeys(body))
        handToOrders(genListEventType::GenList_BatchMove, body, keys, numberOfKey(destination));
}

void CmdCityDetail::pickDestination() const
{
    if (start["selectCityArr"].size() == 0) { // the map would have nothing to pick
        logic->releaseLogic();
        return AddMsg(LanguageInfo::text("citydetail_hasNoMoveCity"));
    }
    // Must precede StartModule, as in openList, so that the map's answer finds the action waiting.
    awaitAnswer();
    auto& map = switchMap::getInstance();
    map.clearStyle();
    map.type = switchMap::MAPTYPE_SELECT;
    map.markCityArr = list({ cityKey(start["cid"]) });
    map.sltCityArr = start["selectCityArr"];
    map.moduleName = moduleName;
    map.commandName = CityDetailCommandName::cityDetail;
    // Names the action in the map's answer, as openerParamsArr does for the list.
    map.callBackObj = record({ { "curLogic", action } });
    map.errTip = LanguageInfo::text("citydetail_hasNoMoveCity");
    uncoverMap();
    StartModule(ModuleName::map);
}

void CmdCityDetail::pickMovers(const Value& destination) const
{
    const auto people = CmdLogicProcessController::GetCityPeopleNum(
        destination, start["gensData"], start["privilege43"], start["vipLevel"].toInt());
    if (people.isFull()) {
        logic->releaseLogic();
        return AddMsg(LanguageInfo::text("genlist_targetcityFull", { { "@num", std::to_string(people.limit) } }),
            { .title = LanguageInfo::text("genList_expButsName_move") });
    }
    // The free places in the destination and the number allowed at the start both limit the pick:
    // with a limit of 20, 17 generals there and 5 allowed, 3 can be picked.
    auto& item = listOfIdle(std::min(people.limit - people.count, start["selectNum"].toInt()));
    item.UID = ownUid();
    item.control_selectGensTip = LanguageInfo::text("cityDetailLabelMultiMoveTip");
    item.control_noSelectGensTip = LanguageInfo::text("genList_tip_noGensCanBatchPractice");
    openList();
}

// The target stays empty here, and in attack the departure does; plunder fills in both.
void CmdCityDetail::attackFrom() { startWizard(cityKey(start["cid"]), "", "-1"); }

void CmdCityDetail::attack() { startWizard("", cityKey(start["cid"]), "-1"); }

/** The player attacks from his own city of the same number. */
void CmdCityDetail::plunder()
{
    const auto key = cityKey(start["cid"]);
    const auto own = cityRecord(key);
    // Departure and target have the same key, so the lord's uid is what tells the two cities
    // apart.
    if (own && isLordsCity(own))
        return startWizard(key, key, ConstInfo::getInstance().currentMapUid);
    logic->releaseLogic();
    AddMsg(filledText(
        "cityDetail_hasNoSelectCity", { { "[name]", own ? cityRow(own["id"])["name"] : start["cityName"] } }));
}

void CmdCityDetail::startWizard(const std::string& departure, const std::string& target, const std::string& lord) const
{
    // Ends the action with releaseLogic and not goBack, which would bring the city's screen back
    // over the map.
    logic->releaseLogic();
    // The notice below has no body, so the choices must be in the shared switch before it is sent.
    switchFightHandle::getInstance().configureSwitch(departure, target, lord, list(), false);
    uncoverMap();
    SetNotice(ModuleName::fightHandle, FightHandleCommandName);
}

/** Also hides the list of cities, which is still open if the screen was opened from it. */
void CmdCityDetail::uncoverMap() const
{
    view.hideUi(moduleName);
    view.hideUi(ModuleName::cityList);
}

}
