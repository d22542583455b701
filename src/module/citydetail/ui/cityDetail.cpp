/*
 * Runs the screen of one city: it asks for the lord's data, keeps the chosen city in `shown` and
 * hands that to four panels to draw. `init` builds the panels once and `wakeup` leads to
 * `refresh`, whose reply in `GetUserInfoComplete` picks the city and starts watching it. Changes
 * to the watched record come back through `DataChange`, while turning a page stores the new index
 * in `switchCityDetail` and loads again. Taps are turned into notices or orders with a record that
 * describes the action, and the work itself is left to their receivers.
 */
#include "cityDetail.h"

#include "CityButtons.h"
#include "CityFacts.h"
#include "CityNumbers.h"
#include "CityPosts.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "module/citydetail/rules/cityRules.h"
#include "module/citydetail/stateswitch/switchCityDetail.h"
#include "module/guides/all/constInfo/AllGuidesNames.h"
#include "module/shell/lookUps.h"
#include "services/Utilities.h"
#include "toolkit/Pager.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/placed.h"
#include "words/words.h"

namespace game {

namespace {

constexpr double cityPageTop = 80;

Value otherCityNumbers(int except)
{
    const auto numbers = list();
    for (const auto& [key, city] : playerData(Collection::cities).fields())
        if (city["cid"].toInt() != except)
            numbers.push(city["cid"]);
    return numbers;
}

}

cityDetail::cityDetail() = default;

cityDetail::~cityDetail() = default;

void cityDetail::init()
{
    // The panels are built only if the screen isn't open yet; a later `init` on an open screen
    // just wakes it and loads afresh.
    if (!isOpen()) {
        CUi::init();
        InitUI();
    }
    wakeup();
}

void cityDetail::InitUI()
{
    add(make<ScreenFrame>(LanguageInfo::text("cityDetailcityDetailTitle"), whileOpen(&cityDetail::onCloseButClick)));

    const CityButtons::OnAction onAction = whileOpen(&cityDetail::onButClick);
    facts = make<CityFacts>();
    numbers = placed(make<CityNumbers>(onAction), { 10, 295 });
    posts = placed(make<CityPosts>(onAction), { 580, 175 });
    buttons = make<CityButtons>(onAction, whileOpen(&cityDetail::onTimerButton));
    const auto panels = placed(make<Sprite>(), ScreenFrame::offset());
    for (const auto& panel : std::initializer_list<Ref<DisplayObject>> { facts, numbers, posts, buttons })
        panels->add(panel);

    page = placed(make<TapCanvas>(Point { double(STAGE_WIDTH), STAGE_HEIGHT - cityPageTop }), { 0, cityPageTop });
    page->add(panels);
    // A press comes before the tap it leads to, so `pressPoint` is already set when `onButClick`
    // reads it.
    page->onPress.add(whileOpen(&cityDetail::notePress));
    add(page);
    pager = make<Pager>(page);
    pager->onTurn.add(whileOpen(&cityDetail::ChangePage));
    // The pager sits beside the page rather than in it, so `refresh` has to hide both.
    add(pager);

    AddListener(moduleName, ETCityDetail::scientificUpReady, handler(numbers.get(), &CityNumbers::SRefreshCountDown));
}

void cityDetail::wakeup()
{
    AddListener(moduleName, ETCityDetail::cityTaxReady, whileAwake(&cityDetail::GetTaxReady));
    refresh();
}

void cityDetail::release()
{
    if (!isOpen())
        return;
    pager->release();
    removeAll();
    shown = {};
    page = nullptr;
    pager = nullptr;
    facts = nullptr;
    numbers = nullptr;
    posts = nullptr;
    buttons = nullptr;
    CUi::release();
}

/** The previous city is hidden while another lord's data are loading, so that it takes no taps. */
void cityDetail::refresh()
{
    if (!isOpen())
        return;
    page->visible = pager->visible = false;
    askData({ .player = "2.gens|4|1", .uid = switchCityDetail::getInstance().UID },
        whileAwake(&cityDetail::GetUserInfoComplete));
}

void cityDetail::GetUserInfoComplete(const Value& data)
{
    // A reply lacking cities, generals or profile ends here, with the page still hidden by
    // `refresh`.
    const auto cities = data[Root::cities]["citys"];
    if (!cities || !data[Collection::generals] || !data[Root::profile])
        return giveUp("shell_load_php_error");

    auto& wanted = switchCityDetail::getInstance();
    std::vector<std::string> keys;
    for (const auto& key : wanted.cityid.items())
        keys.push_back(key.toText());
    // Clamps the index, as the stored one may not fit the list: with 3 keys an index of 5 becomes
    // 2. With no keys it becomes 0, which is why `keys.empty()` is tested before the lookup.
    wanted.cityIndex = std::max(0, std::min(wanted.cityIndex, static_cast<int>(keys.size()) - 1));
    if (keys.empty() || !cities[keys[wanted.cityIndex]].isRecord())
        return giveUp("cityDetail_unknownCity");

    const auto& key = keys[wanted.cityIndex];
    // Set before anything is drawn, because the panels, the watch and the pager's captions below
    // all read from it.
    shown = { wanted.UID, cities[key], cities, data[Collection::generals], data[Root::profile] };
    watchData({ std::string(Collection::cities) + "." + key }, whileAwake(&cityDetail::DataChange), shown.uid);
    page->visible = pager->visible = true;
    // Drawn without tax figures at first; `GetTaxReady` fills them in when the preview arrives.
    facts->showYield(shown, {});
    show();
    RefreshPageChange(keys);
}

/** Does nothing during the start-up, which opens the screen only to build it and then hides it. */
void cityDetail::giveUp(const char* reason)
{
    if (!ConstInfo::getInstance().isGameReady)
        return;
    AddMsg(LanguageInfo::text(reason));
    app().clock.after(1, whileAwake(&cityDetail::onCloseButClick)); // can't close while opening
}

void cityDetail::show()
{
    if (shown.cityDetailDB() && ConstInfo::getInstance().isGameReady)
        postOrder(CityDetailCommandName::cityDetailFix, ETCityDetail::loadValue_taxAndFood,
            record({ { "cityId", shown.city["cid"] }, { "start", 1 }, { "startUid", shown.uid } }));
    facts->show(shown);
    numbers->RefreshNumHelp(shown);
    buttons->show(shown, secondsToFight());
    posts->RefreshGensSpeedup(shown);
}

int cityDetail::secondsToFight() const
{
    const auto player = playerData(Root::record), settings = pubinfo();
    return GetFightCountdownTime(shown.city, player["analytics"]["days"].toInt(),
        settings["beAttackedInterval"].toInt(), player["analytics"]["userAttTotalTimes"].toInt(),
        settings["userAttLimitTimes"].toInt(), ownPrivilege("privilege29").toInt(), player["myGodData"]);
}

void cityDetail::RefreshPageChange(const std::vector<std::string>& keys)
{
    // The callback reads `shown.cities` whenever the pager calls it, so `shown` must already hold
    // the lord that `keys` belong to. A key without a city gets an empty caption.
    pager->setKeys(keys, switchCityDetail::getInstance().cityIndex, [this](const std::string& key) {
        const auto city = shown.cities[key];
        return city ? cityRow(city["id"])["name"].toText() : "";
    });
    if (keys.size() > 1 && ConstInfo::getInstance().isNewPlayer)
        NotifierModuleData({ .logicName = ETAllGuidesModuleData::ModifyModuleDspAreaItem_Add,
            .moduleName = moduleName,
            .dspKey = "but_gotoNext",
            .dspArea = pager->arrows->child("next")->outerBounds() });
}

void cityDetail::ChangePage(int index)
{
    switchCityDetail::getInstance().cityIndex = index;
    refresh();
}

/** One reply changes many fields, and each redraw requests the tax preview, so the redraw is deferred. */
void cityDetail::DataChange() { app().clock.after(1, whileAwake(&cityDetail::showChanges)); }

void cityDetail::showChanges()
{
    // The redraw was deferred, so a page turn may have hidden the page meanwhile; the reply to
    // that load then does the drawing.
    const auto city = cityRecord(shown.city["cid"], shown.uid);
    if (!city || !page->visible)
        return;
    shown.city = city;
    // When `showMyCityDetail` is true, the old figures stay until `GetTaxReady` brings new ones.
    // Otherwise the yield is redrawn here from the changed city.
    if (!shown.showMyCityDetail())
        facts->showYield(shown, {});
    show();
}

void cityDetail::GetTaxReady(const NoticeEvent& notice)
{
    // A reply can arrive after the player has turned to another city, so it is used only if both
    // lord and city still match.
    if (shown.uid == ownUid() && notice.body["cityId"] == shown.city["cid"])
        facts->showYield(shown, notice.body);
}

void cityDetail::onButClick(const std::string& action)
{
    // A refusal with a reason is shown as a message; an action that fails `IsCanDispatch` is
    // dropped silently.
    if (const auto refusal = shown.refusalOf(action); !refusal.empty())
        return AddMsg(refusal);
    if (!shown.IsCanDispatch(action))
        return;
    const auto start = GetEventStartObj(action, shown.city["cid"], shown.city, shown.row());
    start.set("startPoint", record({ { "x", pressPoint.x }, { "y", pressPoint.y } }));
    SetNotice(moduleName, CityDetailCommandName::cityDetail, start);
}

void cityDetail::onTimerButton(const std::string& action)
{
    postOrder(CityDetailCommandName::cityDetail, action, record({ { "cityID", shown.city["cid"] }, { "start", 1 } }));
}

void cityDetail::onCloseButClick()
{
    postOrder(CityDetailCommandName::cityDetail, ETCityDetail::close,
        record({ { "start", 1 }, { "startUid", switchCityDetail::getInstance().UID } }));
}

Value cityDetail::GetEventStartObj(const std::string& action, const Value& number, const Value& city,
    const Value& cityConfData, const std::string& uid) const
{
    const auto start = record({ { "type", action }, { "cid", number }, { "cityName", cityConfData["name"] },
        { "start", 1 }, { "startUid", uid.empty() ? switchCityDetail::getInstance().UID : uid },
        { "cityLevel", city["level"] }, { "cityActGenNumArr", pubinfo()["cityActGenNumArr"] } });
    // Works because a `Value` record is shared: fields set through the const reference show up in
    // this `start`.
    addActionFields(start, city);
    return start;
}

void cityDetail::addActionFields(const Value& start, const Value& city) const
{
    const auto action = start["type"], settings = pubinfo();
    const auto addLevy = [&](const std::string& name, const char* levelField, const char* ratios) {
        // For "shuishou" this sets `shuishouLV` and `shuishouRatio`; the level also serves as the
        // index into the ratio table.
        start.set(name + "LV", city[levelField].toInt());
        start.set(name + "Ratio", cityRules::percentOf(settings[ratios][city[levelField].toInt()]));
    };
    if (action == ETCityDetail::diebao) {
        start.set("genDBLevel", settings["intelligenceLevel"][isOwnWorld() ? 0 : 1]);
    } else if (action == ETCityDetail::setDefense) {
        start.set("defalutSelectGens", cityRules::defendersOf(city, shown.generals));
    } else if (action == ETCityDetail::searchGen) {
        start.set("searchGensNum", cityRules::freeWorkPlaces(city, playerData(Collection::generals)));
    } else if (action == ETCityDetail::callIn) {
        start.set("callInCities", otherCityNumbers(start["cid"].toInt()));
    } else if (action == ETCityDetail::multiMove) {
        start.set("selectNum", shown.GetCityGensNum() - 1); // one must stay
        start.set("selectCityArr", shown.GetMyCitysArr(cityKey(start["cid"])));
        start.set("gensData", shown.generals);
        start.set("privilege43", settings["privilegeObj"]["privilege43"]);
        start.set("vipLevel", playerData("0.vipLevel"));
    } else if (action == ETCityDetail::scientificNum) {
        start.set("scientificLevel", city["scientificLevelUp"].toInt());
    } else if (action == ETCityDetail::shuishouLvHelp) {
        addLevy("shuishou", "moneyTaxLevel", "moneyTaxRatio");
    } else if (action == ETCityDetail::zhengliangLvHelp) {
        addLevy("zhengliang", "foodsTaxLevel", "foodsTaxRatio");
    }
    // Stands apart from the chain above because the post actions come from a table; both actions
    // of a post get the same key and holders.
    for (const auto& post : cityDetailConstInfo::posts)
        if (action == post.setAction || action == post.removeAction) {
            start.set("appointkey", post.key);
            start.set("appointdata", city[post.key]);
        }
}

// The checks run in order: another world, a day count of up to 1 or an ordinary city gives no
// countdown; attacks still within the limit give 0; a city without a recorded fight gives -1. Only
// then is the wait worked out.
int cityDetail::GetFightCountdownTime(const Value& city, int loginDays, int interval, int attackTimes, int attackLimit,
    int vipMinus, const Value& godData) const
{
    if (!isOwnWorld() || loginDays <= 1 || !isSpecialCity(city))
        return -1;
    if (attackTimes <= attackLimit)
        return 0;
    const auto lastFight = city["fieldWarTime"];
    if (!lastFight || lastFight == "0")
        return -1;
    // With an interval of 3600 and a `vipMinus` of 600 the wait is 3000 seconds, halved to 1500 by
    // a blessing. If 500000 milliseconds have passed, 1500 - 500 = 1000 remain. A result below
    // zero becomes 0, and fractions are cut.
    int wait = interval - vipMinus;
    if (isBlessed(kindOf(city) == CityKind::bandits ? "god1" : "god2", godData))
        wait >>= 1;
    const double passed = serverMilliseconds() - BaseFun::CreateDate(lastFight.toText()).time;
    return std::max(static_cast<int>(wait - passed / 1000), 0);
}

}
