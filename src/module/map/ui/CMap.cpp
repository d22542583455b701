/*
 * Opens the map in stages and then keeps it up to date. `init` asks for the player, loads the
 * pictures and builds the view; `GetData` then sends three requests, whose answers fill the store
 * and this object's own records. `refresh` draws once they are complete, and starts over with
 * empty data when another lord's world is to be shown. Later changes to cities mostly just set
 * `isNeedRefreshCity`, on which `OnEnterFrame` acts about once a second through `refreshCity`.
 */
#include "CMap.h"
#include "IncomeFly.h"
#include "SCityDetail.h"
#include "WorldTipBars.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "map/CityView.h"
#include "map/MapContain.h"
#include "map/MapResConfigManager.h"
#include "module/map/CCityDB.h"
#include "module/map/ForcesMap.h"
#include "module/spbox/constInfo/SpboxCommandType.h"
#include "services/GameConfig.h"
#include "services/Split.h"
#include "services/Utilities.h"
#include "stage/BPSingletonClass.h"
#include "words/words.h"

namespace game {

namespace {

constexpr auto DATA_PATH_USER = "0";
constexpr auto DATA_PATH_CITY = "1";
constexpr auto DATA_PATH_GEN = "2";
constexpr auto DATA_PATH_FOUR = "4";
constexpr auto DATA_PATH_FIXED = "cityConProp.data";
constexpr auto DATA_PATH_FIXED_GEN = "generalConProp.data";
constexpr auto DATA_PATH_ALLCITYNUM = "pubinfo.data";
constexpr auto DATA_PATH_ACTWARCON = "actWarCon.data";

// `initUi` adds the view to the engine under this tag and `releaseUi` removes it by the same one.
constexpr auto displayTag = "map_quennelby";
constexpr double displayWeight = 100000000;
constexpr double retryDelay = 2000; // milliseconds until the next try
constexpr int mostTries = 10; // after the first

const ConstInfo& settings() { return ConstInfo::getInstance(); }

// Writes several nodes as one request: "0", "1" and "2" become "0|1|2".
std::string joined(std::initializer_list<const char*> paths) { return BaseFun::join(paths, "|"); }

/** A change of a whole node means that it was fetched again. */
bool isWholeNode(const std::string& path) { return path.find('.') == path.npos || path == "1.citys"; }

BasePlayer& engine() { return *BPSingletonClass::getInstance().basePlayer; }

}

CMap::CMap()
    : mapSwitch(switchMap::getInstance())
    , store(CCityDB::getInstance())
{
}

CMap::~CMap() = default;

// Leaves 135 free on the left and right, 95 at the top and 145 at the bottom: a stage 600 high
// gives a height of 360, which ends at 455.
Rectangle CMap::CanDspRect() { return { 135, 95, settings().STAGEW - 270, settings().STAGEH - 240 }; }

void CMap::init()
{
    if (isOpen())
        return;
    CUi::init();
    isReady = false;
    getResErrNum = 0;
    askForChapter();
}

void CMap::askForChapter() { getUserInfo(AskDataItem::DATA_TYPE_USER, DATA_PATH_USER, whileOpen(&CMap::GetInitData)); }

void CMap::GetInitData(const Value& answers)
{
    const auto player = answers[0]["data"];
    if (!player) {
        // Unlike the loading of the pictures, this is repeated without a limit.
        app().clock.after(retryDelay, whileOpen(&CMap::askForChapter));
        return;
    }
    store.isTwo = player["isTwo"].toInt();
    initBase();
}

void CMap::initBase()
{
    if (store.hasInit)
        return;
    store.initBmd();
    store.self = isOwnWorld();
    store.InitRes(whileOpen(&CMap::InitResCallBack));
}

// Failures 1 to 10 raise the count from 0 to 10 and each plan another load. The eleventh finds the
// count at `mostTries` and shows the message instead. `init` sets the count back to 0.
void CMap::InitResCallBack(bool isLoaded)
{
    if (isLoaded) {
        // Has to come before `GetData`: until `hasUi` is set, `refresh` goes back to `initBase`
        // instead of drawing the answers.
        initUi();
        GetData();
    } else if (getResErrNum == mostTries) {
        AddMsg(LanguageInfo::text("map_res_err") + LanguageInfo::text("shell_contact_us"));
    } else {
        ++getResErrNum;
        app().clock.after(retryDelay, whileOpen(&CMap::initBase));
    }
}

void CMap::initUi()
{
    hasUi = isFirst = true;
    add(moveContain = make<Sprite>());
    // Lets taps pass through this layer to the map beneath it.
    moveContain->mouseEnabled = moveContain->mouseChildren = false;
    initFly();
    mapMask = make<MapMask>(MapResConfigManager::instance().curWidth, MapResConfigManager::instance().curHeight);
    // The view outlives a closing: `releaseUi` stops and disposes it but keeps the object, which
    // is started again here.
    if (!mapContain)
        mapContain = make<MapContain>(*this);
    engine().addSpecialDisplay(displayTag, mapContain, mapContain, displayWeight);
    mapContain->init();
    mapContain->start();

    AddListener(ModuleName::shell, ShellEventType::DataChange, whileOpen(&CMap::DataChange));
    AddListener(ModuleName::spbox, SpboxCommandType::CmdSpBox, whileOpen(&CMap::CityShowBoxClose));
    startEnterFrame();
    RefreshTip();
    addSelectReturnBtn();
}

void CMap::releaseUi()
{
    // The map can be closed before its pictures have loaded; then `initUi` hasn't run, and there
    // may be no view to read or stop.
    if (!std::exchange(hasUi, false))
        return;
    const auto middle = [](double corner, double size) { return corner + std::floor(size / 2); };
    // `curCenterX` and `curCenterY` are taken as the view's corner, to which half the stage is
    // added: 300 with a stage of 1001 gives 800. This is saved before the view is disposed, and
    // `moveCameraToStart` uses it at the next opening.
    mapSwitch.setStyle(
        { middle(mapContain->curCenterX, settings().STAGEW), middle(mapContain->curCenterY, settings().STAGEH) });
    allCitys.clear();
    mapContain->hideMapMask();
    mapMask = nullptr;
    releaseFly();
    ReleaseTip();
    engine().removeSpecialDisplay(displayTag);
    mapContain->stop();
    mapContain->dispose();
    removeAll();
    moveContain = nullptr;
    selectReturnBtn = nullptr;
    userData = selfCityData = otherUserData = pubinfoConData = {};
}

void CMap::release()
{
    if (!isOpen())
        return;
    // Makes the next opening count as a change of world, even if the same lord is shown again.
    lastShowUID = "";
    releaseUi();
    store.release();
    mapSwitch.isFightRelease = false;
    CUi::release();
}

void CMap::GetData()
{
    // Emptied so that `isComplete` stays false until the new answers are in, and old records
    // aren't mixed with new ones.
    userData = selfCityData = otherUserData = pubinfoConData = {};
    store.genData = store.cityData = store.cityFixedData = store.genConData = {};
    ++dataRequest;
    // Must equal the number of requests below, and be set before them, since each answer counts it
    // down.
    answersLeft = 3;
    // This one is for the lord whose world is shown, and its cities and generals go to the store.
    // The next names no uid and brings the player's own records, which stay in this object.
    getUserInfo(AskDataItem::DATA_TYPE_USER, joined({ DATA_PATH_USER, DATA_PATH_CITY, DATA_PATH_GEN }),
        whileOpen(&CMap::GetCurMapData, dataRequest), settings().currentMapUid);
    getUserInfo(AskDataItem::DATA_TYPE_USER, joined({ DATA_PATH_USER, DATA_PATH_CITY, DATA_PATH_FOUR }),
        whileOpen(&CMap::GetCityData, dataRequest));
    getUserInfo(AskDataItem::DATA_TYPE_FIXED,
        joined({ DATA_PATH_FIXED, DATA_PATH_FIXED_GEN, DATA_PATH_ALLCITYNUM, DATA_PATH_ACTWARCON }),
        whileOpen(&CMap::GetCityData, dataRequest));
}

void CMap::GetCurMapData(int asked, const Value& answers)
{
    if (asked != dataRequest) // a late answer to an earlier request
        return;
    for (const auto& answer : answers.items()) {
        const auto path = answer["nodePath"], data = answer["data"];
        if (path == DATA_PATH_GEN) {
            // The whole node is kept, as is the cities' below, so that `takeCurrentRecords` can
            // read the lists from it again.
            curData2 = data;
            store.genData = data["gens"];
        } else if (path == DATA_PATH_CITY) {
            curData1 = data;
            store.cityData = data["citys"];
        } else if (path == DATA_PATH_USER) {
            // In the player's own world `otherUserData` stays empty, which `isComplete` allows
            // for.
            if (answer["uid"] != settings().uid)
                otherUserData = data;
            store.isTwo = data["isTwo"].toInt();
        }
    }
    refreshWhenComplete();
}

void CMap::GetCityData(int asked, const Value& answers)
{
    if (asked != dataRequest)
        return;
    // Serves both the player's own nodes and the fixed tables. A path added to those requests in
    // `GetData` needs an entry here, or `at` throws.
    const std::unordered_map<std::string, Value*> places { { DATA_PATH_FIXED, &store.cityFixedData },
        { DATA_PATH_FIXED_GEN, &store.genConData }, { DATA_PATH_ALLCITYNUM, &pubinfoConData },
        { DATA_PATH_ACTWARCON, &actWarConData }, { DATA_PATH_USER, &userData }, { DATA_PATH_CITY, &selfCityData },
        { DATA_PATH_FOUR, &userData4 } };
    for (const auto& answer : answers.items())
        *places.at(answer["nodePath"].toText()) = answer["data"];
    refreshWhenComplete();
}

void CMap::refreshWhenComplete()
{
    // An answer without its data counts, too. With one answer still due, an incomplete set just
    // waits; when the last has come and something is still lacking, everything is asked for again
    // after the delay.
    --answersLeft;
    if (!isComplete()) {
        if (answersLeft == 0)
            app().clock.after(retryDelay, whileOpen(&CMap::askAgain, dataRequest));
        return;
    }
    // The attackable cities must be known before `refresh` draws another lord's world.
    if (!isOwnWorld())
        takeAttackable();
    refresh();
}

void CMap::takeAttackable()
{
    store.canAttackArr.clear();
    for (const auto& city : GetCanAttackArr().items())
        store.canAttackArr.push_back(city.toInt());
}

void CMap::askAgain(int asked)
{
    // If `GetData` has run again during the delay, the number has moved on and this retry is
    // dropped.
    if (asked == dataRequest)
        GetData();
}

// Doesn't wait for `userData4` and `actWarConData`, so the map can be drawn without them.
bool CMap::isComplete() const
{
    return store.cityData && store.cityFixedData && store.genData && store.genConData && pubinfoConData && userData
        && selfCityData && (isOwnWorld() || otherUserData);
}

Value CMap::GetCanAttackArr() const
{
    auto cities = pubinfoConData["canAttCityArr"].items();
    // The second list counts only if `isTwo` is set for both the player and the shown lord. If the
    // lists hold 1, 2 and 5, the result is 1, 2, 5 with it and 1, 2 without it.
    if (userData["isTwo"].toInt() != 0 && otherUserData["isTwo"].toInt() != 0)
        for (const auto& city : pubinfoConData["canAttCityArr1"].items())
            cities.push_back(city);
    return list(cities);
}

void CMap::refresh()
{
    if (!hasUi) {
        initBase(); // retries unless a load is running; `refresh` is called again when the data arrives
        return;
    }
    if (lastShowUID != settings().currentMapUid) {
        // Stored before the data is asked for, so that the `refresh` which the answers bring about
        // passes this branch and draws instead of asking again.
        lastShowUID = settings().currentMapUid;
        ClearData();
        GetData();
        if (!isComplete())
            RefreshTip(); // shows the way back
        return;
    }
    if (!isComplete())
        return;
    // The colours must be assigned before the cities are made or refreshed, because `CCity` takes
    // its colour from `ForcesMap`.
    if (isFirst) {
        SetCitySpyState();
        SetForcesColor();
    }
    if (allCitys.empty())
        initCity();
    else
        refreshCity();
    // The start position and the first state of the names are set once for each world shown; later
    // refreshes leave the player's view where it is.
    if (std::exchange(isFirst, false)) {
        moveCameraToStart();
        ChangeCityState();
    }
    ShowAtkMsg();
    RefreshTip();
    mapContain->refresh();
    nameCityOfPopUp();
    RefreshMapMask();
    isReady = true;
}

void CMap::ClearData()
{
    store.self = isOwnWorld();
    store.cityData = store.cityFixedData = store.genData = store.genConData = {};
    // Makes the next complete `refresh` treat this as a new world, with new colours and a new
    // start position.
    isFirst = isNeedRefreshCity = true;
    if (sCityDetail)
        sCityDetail->close();
    // All this may still tell of the previous lord.
    ShowMasterID(" ");
    ReleaseTip();
    clickMap(); // hides the names
}

void CMap::SetForcesColor() const
{
    ForcesMap::getInstance().AssignedColorValue(store.cityData, settings().currentMapUid);
}

void CMap::initCity()
{
    constexpr std::string_view prefix = "city";
    // Goes through the fixed table rather than the lord's records, so that a city for which he has
    // no record gets a model as well.
    for (const auto& [name, entry] : store.cityFixedData.fields()) {
        const auto key = name.toText();
        if (key.find(prefix) == key.npos)
            continue;
        // The key "city12" gives the id 12.
        const auto city = make<CCity>(Value(key.substr(prefix.size())).toInt());
        // The constructor has already refreshed the city without this list, so under the cloud it
        // starts out cleaned. The flag that `ClearData` set is still up and brings a further pass.
        city->CloudShowCity = GameConfig::getInstance().cloudShowCity;
        allCitys[key] = city;
    }
}

void CMap::refreshCity()
{
    // While there are no cities the flag isn't touched, as `||` stops before the exchange; the
    // request is kept for when they exist.
    if (allCitys.empty() || !std::exchange(isNeedRefreshCity, false))
        return;
    mapContain->refresh();
    for (const auto& [key, city] : allCitys) {
        const bool hasRecord = store.cityData.has(key);
        // Comes first because `CCity::refresh` would keep the former record if it found none; a
        // city that the shown lord lacks is cleared and then skipped.
        city->isShowCityIcon(hasRecord);
        if (hasRecord)
            city->refresh();
    }
    if (selectReturnBtn->visible) // the view's refresh has reset the names
        RefreshCityName(NameState::faint, NameState::shown);
    nameCityOfPopUp();
}

/** To be called after the view's refresh, which resets the names: only those beside a pop-up come back. */
void CMap::nameCityOfPopUp()
{
    if (sCityDetail && sCityDetail->isOnStage())
        nameForceOf(sCityDetail->dbItem.cID);
    else
        HideForce();
}

void CMap::moveCameraToStart()
{
    // The place where the map was last closed wins over the first city. If neither is known, the
    // view isn't moved.
    if (mapSwitch.midPos) {
        mapContain->moveTo(mapSwitch.midPos);
        return;
    }
    const auto first = store.cityData["city0"];
    const auto place = store.cityFixedData[cityKey(first["id"])];
    if (first && place)
        mapContain->moveTo(Point { place["x"].toNumber(), place["y"].toNumber() });
}

void CMap::ChangeCityState()
{
    for (const auto& [key, city] : allCitys)
        if (city->cityData)
            setNameState(key, isLordsCity(city->cityData) ? NameState::faint : NameState::hidden);
}

void CMap::setNameState(const std::string& key, int state)
{
    // Model and view each hold the state and are set together; either may be absent for a key.
    if (const auto found = city(key))
        found->clickState = state;
    if (const auto view = mapContain->cityViewHashMap.get(CityVo::getID(key)))
        view->setState(state);
}

Ref<CCity> CMap::city(const std::string& key) const
{
    const auto found = allCitys.find(key);
    return found == allCitys.end() ? Ref<CCity>() : found->second;
}

bool CMap::IsCloud() const
{
    if (!selfCityData["citys"])
        return false;
    // One lord's city outside `CloudKeyCityArr` is enough to lift the cloud. The player's own
    // records decide, even while another's world is shown. If they contain no lord's city, the
    // result is true.
    for (const auto& [key, city] : selfCityData["citys"].fields())
        if (isLordsCity(city) && !BaseFun::holds(GameConfig::getInstance().CloudKeyCityArr, cityKey(city["id"])))
            return false;
    return true;
}

void CMap::OnEnterFrame()
{
    CheckIsNeedPlayMC();
    moveContain->visible = !moveContain->children().empty(); // or every step of a drag would redraw the display tree
    // The layer copies the map's position and scale in every frame, so that what it holds moves
    // and zooms with the map.
    moveContain->x = mapContain->x;
    moveContain->y = mapContain->y;
    moveContain->scaleX = moveContain->scaleY = mapContain->scaleX;
    // Counts frames, not time: at 30 frames per second the rest runs on every 30th call.
    if (++spyTime < settings().FPS())
        return;
    SetCitySpyState(); // starts the next second, too
    for (const auto& [key, city] : allCitys) {
        city->refresh(CCity::Refresh_Time);
        // One outdated city is enough to have all of them refreshed below.
        isNeedRefreshCity |= city->isOutdated();
    }
    refreshCity();
}

void CMap::DataChange(const NoticeEvent& notice)
{
    const auto* change = notice.body.as<NoticeData>();
    // The notice tells of the player's own data, which isn't what the map shows in another's
    // world.
    if (!change || !isOwnWorld())
        return;
    if (sCityDetail)
        sCityDetail->closeIfOutdated(change->name);
    const auto isAbout = [&](const char* path) { return change->name.find(path) != std::string::npos; };
    // Must be tested first: "1.citys" would also match the later branch for single cities, which
    // doesn't fetch anything. A path such as "1.citys.city3.ctype" does go there.
    if (isWholeNode(change->name)) {
        GetData();
        SetCitySpyState();
        isNeedRefreshCity = true;
    } else if (isAbout("1.intelligence")) {
        takeCurrentRecords();
        SetCitySpyState();
        isNeedRefreshCity = true;
    } else if (isAbout("1.citys")) {
        // The store needs the current records before `SetForcesColor`, which assigns the colours
        // from them.
        takeCurrentRecords();
        if (change->touches("1.citys.*.masterID") || change->touches("1.citys.*.ctype"))
            SetForcesColor();
        // Only marks the need, so that several changes within a second lead to a single pass over
        // the cities.
        isNeedRefreshCity = true;
    } else if (isAbout("0.isTwo")) {
        store.isTwo = userData["isTwo"].toInt();
        mapContain->refresh();
    }
}

void CMap::takeCurrentRecords()
{
    // Asks for nothing: both lists come from the nodes that `GetCurMapData` kept, so it must have
    // run before.
    store.genData = curData2["gens"];
    store.cityData = curData1["citys"];
}

}
