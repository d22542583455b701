/*
 * Carries out what the player does on the city screen: it takes a notice, finds the handler for
 * its action and passes the request on to a proxy. An action without a handler is looked up among
 * the help texts. Actions that cost something take two passes. The first shows a question and
 * leaves the logic process in progress; the answer comes back as another notice to this command,
 * and the handler runs again. `execute` sets `logic`, `proxy`, `action`, `uid` and `start` before
 * any handler, and the handlers rely on them.
 */
#include "CmdCityDetail.h"

#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/citydetail/constInfo/cityDetailConstInfo.h"
#include "module/citydetail/rules/cityRules.h"
#include "module/map/constInfo/MapNames.h"
#include "module/map/proxy/ProxyMap.h"
#include "module/shell/lookUps.h"
#include "module/shop/stateswitch/switchShop.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

// The index in a message's button list. The confirming button is the second one in both kinds of
// question here, so new button lists must keep that order.
constexpr int confirmingButton = 1;
// The key under which the last chosen speed-up option is remembered.
constexpr auto speedUpChoiceKey = "citydetail_lvSpeedup";

// `title` and `text` are keys of `LanguageInfo`, not the words themselves.
struct CityHelp {
    const char* action;
    const char* title;
    const char* text;
    int page = 0; // the web page with more help; 0 for none
};

constexpr CityHelp cityHelps[] {
    { ETCityDetail::showInfo_tax, "cityDetailshuishou", "cityDetailHelp_tax" },
    { ETCityDetail::showInfo_gen, "cityDetailLabel1", "cityDetailHelp_gen", HelpType::helpType_CityDetailGen },
    { ETCityDetail::showCCountDownHelp, "cityDetail_updatecountdownTitle", "cityDetail_updatecountdown" },
    { ETCityDetail::showTaxHelp, "cityDetail_taxcountdownTitle", "cityDetail_taxcountdown" },
    { ETCityDetail::fightHelp, "cityDetailHelp_fightCountTitle", "cityDetailHelp_fightCountMsg" },
    { ETCityDetail::updateHelp, "cityDetail_cityupdatehelpTitle", "cityDetail_cityupdatehelp",
        HelpType::helpType_cityLvup },
    { ETCityDetail::showInfo_weiren, "cityDetailweiren", "cityDetailHelp_weiren", HelpType::helpType_weiren },
    { ETCityDetail::showInfo_population, "cityDetailrenkou", "cityDetailHelp_population" },
    { ETCityDetail::workNum, "cityDetail_workNumHelpTitle", "cityDetail_workNumHelp", HelpType::helpType_genWorkNum },
    { ETCityDetail::fightNum, "cityDetail_fightNumHelpTitle", "cityDetail_fightNumHelp",
        HelpType::helpType_genAttackNum },
    { ETCityDetail::scientificNum, "cityDetail_scientificNumHelpTitle", "cityDetail_fightNumScientific",
        HelpType::helpType_genScientific },
    { ETCityDetail::shuishouLvHelp, "cityDetail_shuishouLevel", "cityDetail_shuishouLevelHelpTip" },
    { ETCityDetail::zhengliangLvHelp, "cityDetail_zhengliangLevel", "cityDetail_zhengliangLevelHelpTip" },
};

// Fills in the placeholders of a help text from the data the action began with. A new help entry
// with placeholders of its own needs a branch here.
std::string helpText(const char* key, const Value& start)
{
    const auto action = start["type"];
    const auto name = start["cityName"].toText();
    // Divides by 60 without rounding, so a `needTime` of 90 gives 1.5.
    if (action == ETCityDetail::fightHelp)
        return LanguageInfo::text(key, { { "@t", Value(start["needTime"].toNumber() / 60).toText() } });
    if (action == ETCityDetail::fightNum) {
        // Levels count from 0 in the data and from 1 in the text: level 2 is shown as 3, but its
        // number is read at index 2.
        const int level = start["cityLevel"].toInt();
        return LanguageInfo::text(key,
            { { "@cityname@", name }, { "@citylevel@", std::to_string(level + 1) },
                { "@num@", start["cityActGenNumArr"][level].toText() } });
    }
    if (action == ETCityDetail::scientificNum) {
        // Unlike the city's level, this one is shown as it is stored, and the same number is the
        // index into the table.
        const auto level = start["scientificLevel"];
        return LanguageInfo::text(key,
            { { "@cityname@", name }, { "@Scientificlevel@", level.toText() },
                { "@num@", pubinfo()["cityResearchAddPct"][level].toText() } });
    }
    // All remaining actions end up here. For those whose text has neither "@lv" nor "@ratio" the
    // replacement changes nothing.
    const std::string levy = action == ETCityDetail::shuishouLvHelp ? "shuishou" : "zhengliang";
    return BaseFun::ReplaceString(
        { "@lv", "@ratio" }, { start[levy + "LV"], start[levy + "Ratio"] }, LanguageInfo::text(key));
}

struct CostItem {
    std::string name;
    bool isDue;
    Value amount; // if absent, the placeholder is not replaced
};

/** "pubinfo" has one text for each combination of due items. Its key is `key` plus a 1 or 0 for each item. */
std::string costQuestion(std::string key, const std::vector<CostItem>& items)
{
    std::vector<Value> placeholders, amounts;
    for (const auto& [name, isDue, amount] : items) {
        // The order of the items is part of the key. If the first and the third of three are due,
        // "cityUpdateInfo" becomes "cityUpdateInfo101".
        key += isDue ? '1' : '0';
        if (!amount.isAbsent()) {
            placeholders.push_back("@" + name + "@");
            amounts.push_back(amount);
        }
    }
    return BaseFun::ReplaceString(placeholders, amounts, pubinfo()[key].toText());
}

// The table "cityUpdateOrder" sets the order of the digits in the key. Each name in it is also the
// name of a "pubinfo" table with the amounts by level.
std::string upgradeQuestion(int level)
{
    std::vector<CostItem> items;
    for (const auto& name : pubinfo()["cityUpdate"]["cityUpdateOrder"].items()) {
        const double amount = pubinfo()[name][level].toNumber();
        // An amount of 0 makes the item not due but is still passed on, so its placeholder is
        // replaced too. Money is formatted by `Cost::text` first.
        items.push_back({ name.toText(), amount != 0, name == "cityUpdateMoney" ? Value(Cost::text(amount)) : amount });
    }
    return costQuestion("cityUpdateInfo", items);
}

// Builds the question for costs that are keyed by item name. An item without an amount counts as
// not due, and its placeholder is left alone.
std::string propsQuestion(const char* prefix, std::initializer_list<const char*> names, const Value& amounts)
{
    std::vector<CostItem> items;
    for (const auto* name : names)
        items.push_back({ name, isSet(amounts[name]), isSet(amounts[name]) ? amounts[name] : Value() });
    return costQuestion(prefix, items);
}

// The costs come as two parallel lists, so they are first turned into amounts by name. If "pid"
// has "prop331" at place 0 and "pnum" has 5 there, the result is 5 under "prop331". With nothing
// else due, the key ends in 10000.
std::string researchQuestion(int level)
{
    const auto cost = pubinfo()["cityResearchCost"]["costProps"][level], amounts = record();
    for (const auto& [place, name] : cost["pid"].fields())
        amounts.set(name, cost["pnum"][place]);
    return propsQuestion("scientificUpdateInfo", { "prop331", "prop332", "userMoney", "prop334", "prop335" }, amounts);
}

// These costs are already keyed by item name. Level 3 is read from the entry "lv3".
std::string taxQuestion(int nextLevel)
{
    return propsQuestion("shuishouUpdateInfo", { "prop331", "prop332", "prop333", "prop334", "prop335" },
        pubinfo()["levelofshuishou"]["lv" + std::to_string(nextLevel)]["cost"]);
}

}

void CmdCityDetail::execute(const NoticeEvent& notice)
{
    PlaySound("CSound_btnClick");
    logic = GetProxy<ProxyLogicProcessController>(moduleName, CityDetailProxyType::cityDetailLogicController);
    proxy = GetProxy<ProxyCityDetail>(moduleName, CityDetailProxyType::citydetail);
    // Nothing of `curLogic` may be read before the notice has been accepted.
    if (!logic->receive(notice.body))
        return;
    action = logic->curLogic->name;
    uid = logic->curLogic->uid;
    // The data of the first notice. An answer's own body holds the pressed button and the chosen
    // option, so the handlers take the city from `start` and the choice from the body.
    start = logic->curLogic->datas[0];
    // For spying, the spy's own city is checked later, once he is picked.
    if (action != ETCityDetail::diebao && start.has("cid") && !IsCanDispatchEvent(action, start["cid"]))
        return logic->releaseLogic();

    const bool isKnown = dispatch<CmdCityDetail>(action, notice.body,
        {
            { ETCityDetail::close, &CmdCityDetail::close },
            { ETCityDetail::checkAllHelp, &CmdCityDetail::showAllHelp },
            { ETCityDetail::workOver, &CmdCityDetail::finishUpgrade },
            { ETCityDetail::getTax, &CmdCityDetail::collectTax },
            { ETCityDetail::appoint, &CmdCityDetail::appoint },
            { ETCityDetail::appointCancel, &CmdCityDetail::cancelAppointment },
            { ETCityDetail::updateCity, &CmdCityDetail::upgrade },
            { ETCityDetail::scientificUp, &CmdCityDetail::research },
            { ETCityDetail::shuishou, &CmdCityDetail::raiseTax },
            { ETCityDetail::updateSpeedUp, &CmdCityDetail::speedUp },
            { ETCityDetail::showAllGens, &CmdCityDetail::showGenerals },
            { ETCityDetail::setDefense, &CmdCityDetail::setDefence },
            { ETCityDetail::repairs, &CmdCityDetail::repair },
            { ETCityDetail::diebao, &CmdCityDetail::spy },
            { ETCityDetail::searchGen, &CmdCityDetail::searchGenerals },
            { ETCityDetail::callIn, &CmdCityDetail::callIn },
            { ETCityDetail::setPeopleGen, &CmdCityDetail::fillPost },
            { ETCityDetail::shangyeSetting, &CmdCityDetail::fillPost },
            { ETCityDetail::nongyeSetting, &CmdCityDetail::fillPost },
            { ETCityDetail::removePeopleGen, &CmdCityDetail::vacatePost },
            { ETCityDetail::removeShangye, &CmdCityDetail::vacatePost },
            { ETCityDetail::removeNongye, &CmdCityDetail::vacatePost },
            { ETCityDetail::multiMove, &CmdCityDetail::moveGenerals },
            { ETCityDetail::fight, &CmdCityDetail::attackFrom },
            { ETCityDetail::fightOthers, &CmdCityDetail::attack },
            { ETCityDetail::plunder, &CmdCityDetail::plunder },
        });
    // `explain` does nothing if the action has no help entry either.
    if (!isKnown)
        explain();
}

/** Work needs a free work place in the player's own city of that number. Shows a message if the action is refused. */
bool CmdCityDetail::IsCanDispatchEvent(const std::string& name, const Value& cityNumber) const
{
    if (name != ETCityDetail::diebao && name != ETCityDetail::searchGen && name != ETCityDetail::repairs)
        return true;
    const auto city = cityRecord(cityNumber), generals = playerData(Collection::generals);
    // The free place is checked first, so a full city that is already under repair gets the
    // message about places. For the other two actions a free place is enough.
    if (cityRules::freeWorkPlaces(city, generals) == 0)
        AddMsg(cityRules::noWorkPlaceText(city));
    else if (name == ETCityDetail::repairs && cityRules::isUnderRepair(city, generals))
        AddMsg(LanguageInfo::text("cityDetail_tip_repeatRepaire"));
    else
        return true;
    return false;
}

// Keeps the process going while a question is on the screen. It ends with `releaseLogic` once the
// answer is in.
void CmdCityDetail::awaitAnswer() const { logic->curLogic->status = ProxyLogicProcessController::Logic_Progress; }

// Ends the process and opens the city screen again, unless the starting data has "donotback" set.
// `start` belongs to the command, so it can still be read after the release.
void CmdCityDetail::goBack() const
{
    logic->releaseLogic();
    if (!start["donotback"])
        StartModule(moduleName);
}

void CmdCityDetail::close() { view.hideUi(moduleName); }

void CmdCityDetail::showAllHelp() { ShowWeb(HelpType::GetHelpUrl(HelpType::helpType_citydetailHelp)); }

void CmdCityDetail::explain() const
{
    const auto help = std::ranges::find(cityHelps, action, &CityHelp::action);
    if (help == std::end(cityHelps))
        return;
    // Stays empty if the notice names no starting point.
    std::optional<Point> from;
    if (const auto point = start["startPoint"])
        from = Point { point["x"].toNumber(), point["y"].toNumber() };
    ShowExpound(LanguageInfo::text(help->title), helpText(help->text, start),
        help->page ? HelpType::GetHelpUrl(help->page) : "", from, help->page != 0);
}

void CmdCityDetail::finishUpgrade()
{
    GetProxy<ProxyMap>(ModuleName::map, MapProxyName::Map)->CityUpOrGetMoney(start["cityID"].toInt());
}

void CmdCityDetail::collectTax()
{
    // This call takes a list of cities, so the single id is wrapped in one.
    GetProxy<ProxyMap>(ModuleName::map, MapProxyName::Map)->CitysUpOrGetMoney(list({ start["cityID"].toInt() }));
}

void CmdCityDetail::appoint() { proxy->CityAppoint(list({ start["cid"].toInt() })); }

void CmdCityDetail::cancelAppointment() { proxy->CityAppointCancel(list({ start["cid"].toInt() })); }

// Adds the return address to the style: the answer goes to this module's city command, with the
// action as its parameter. Without the action `execute` couldn't find the handler again.
void CmdCityDetail::ask(const std::string& text, MsgStyle style) const
{
    awaitAnswer();
    style.callBackModuleName = moduleName;
    style.callBackEvtType = CityDetailCommandName::cityDetail;
    style.paramArr = list({ action });
    AddMsg(text, style);
}

// Returns true once the player has agreed, and has then already released the process, so the
// caller just sends its request. On false the caller must stop: either the question has just been
// shown, or the player declined and `goBack` has run.
bool CmdCityDetail::isConfirmed(const Value& body, const std::string& question) const
{
    // The first notice has no pressed button, so this test is for answers. Anything but the
    // confirming button counts as a no.
    if (!isStart() && body["btnSltIndex"] != confirmingButton) {
        goBack();
        return false;
    }
    // Callers build the question anew on each pass, so the check gets the text that fits the
    // current level and costs.
    if (!logic->isAgreedTo(question)) {
        ask(question,
            { .btns = { LanguageInfo::text("cityDetailRepairMessageCancel"),
                  LanguageInfo::text("cityDetailRepairMessageSure") } });
        return false;
    }
    logic->releaseLogic();
    return true;
}

// The current level is the index of the costs, so the question is about the step from this level
// to the next.
void CmdCityDetail::upgrade(const Value& body)
{
    if (isConfirmed(body, upgradeQuestion(cityRecord(start["cid"], uid)["level"].toInt())))
        proxy->updateCity(start["cid"].toInt());
}

void CmdCityDetail::research(const Value& body)
{
    constexpr int firstUnaskedLevel = 10;
    const int level = cityRecord(start["cid"], uid)["scientificLevelUp"].toInt();
    // From level 10 on, the request goes out without a question. As `isConfirmed` is skipped then,
    // the process has to be released here. At level 9 the player is still asked.
    if (isStart() && level >= firstUnaskedLevel)
        logic->releaseLogic();
    else if (!isConfirmed(body, researchQuestion(level)))
        return;
    proxy->scientificLvlUp(list({ start["cid"] }));
}

void CmdCityDetail::raiseTax(const Value& body)
{
    // The costs are listed under the level to be reached: at `taxLevelUp` 2 the question shows
    // those of "lv3".
    if (isConfirmed(body, taxQuestion(cityRecord(start["cid"], uid)["taxLevelUp"].toInt() + 1)))
        proxy->shuishouLvlUp(list({ start["cid"] }));
}

// The first pass shows the options. In the answer, button 0 leads to the shop whatever option is
// selected, and the confirming button needs an option within the list. Any other answer goes back
// to the city.
void CmdCityDetail::speedUp(const Value& body)
{
    if (isStart())
        return offerSpeedUp();
    const auto& options = cityDetailConstInfo::speedUpConfig;
    const int option = body["optionsSltIndex"].toInt();
    if (body["btnSltIndex"] == 0) {
        logic->releaseLogic();
        switchShop::getInstance().chooseIngotGoods();
        StartModule(ModuleName::shop);
    } else if (body["btnSltIndex"] == confirmingButton && option >= 0 && option < std::ssize(options)) {
        logic->releaseLogic();
        // Remembered so that `offerSpeedUp` can preselect it next time.
        SetDefaultSelect(speedUpChoiceKey, option);
        proxy->LoadForSpeedUp(start["cityID"].toText(), options[option].minutes);
    } else {
        goBack();
    }
}

// The lines keep the order of `speedUpConfig`, because `speedUp` uses the index of the chosen line
// to look up the minutes there. The same number of minutes is also filled in for "[usermoney]".
void CmdCityDetail::offerSpeedUp() const
{
    std::vector<std::string> lines;
    for (const auto& [amount, unit, minutes] : cityDetailConstInfo::speedUpConfig)
        lines.push_back(std::to_string(amount) + LanguageInfo::text(unit)
            + LanguageInfo::text("cityDetail_updateSpeedDesDetail", { { "[usermoney]", std::to_string(minutes) } }));
    const int lastChoice = GetDefaultSelect(speedUpChoiceKey);
    // Whole minutes, rounded down: 150 seconds are shown as 2, and less than a minute as 0.
    const int minutesLeft = cityRecord(start["cityID"])["timeRe"].toInt() / 60;
    // A remembered choice outside the list falls back to the first option.
    ask(LanguageInfo::text("cityDetail_updateSpeedDes", { { "@curSurplusTime@", std::to_string(minutesLeft) } }),
        { .title = LanguageInfo::text("cityDetail_updateSpeedTitle"),
            .btns = { LanguageInfo::text("buts_gainUserMoney"), LanguageInfo::text("buts_sure") },
            .options = lines,
            .defSlt = lastChoice >= 0 && lastChoice < std::ssize(lines) ? lastChoice : 0 });
}

}
