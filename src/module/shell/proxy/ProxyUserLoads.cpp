// Loading player data from the server: the queue of requests, sent one at a time.

#include "ProxyGameState.h"
#include "ProxyLoop.h"
#include "ProxyUser.h"

#include "app/BusinessType.h"
#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "module/map/ForcesMap.h"
#include "runtime/core/Log.h"
#include "runtime/data/Json.h"
#include "services/Envelope.h"
#include "services/Split.h"
#include "services/Utilities.h"
#include "toolkit/AddGuideMovie.h"
#include "toolkit/LoadingTip.h"
#include "words/words.h"

namespace game {

namespace {

// Milliseconds.
constexpr double pauseAfterLoss = 1000;
constexpr double pauseForSlowServer = 30000; // it may carry out the order long after the client has given up
constexpr double pauseBetweenTries = 10000;
constexpr double pauseOfOwnOrders = 60000; // each loss has all data fetched anew
constexpr int ownOrders[] { BusinessType::CITY_UP_OR_MONEY, BusinessType::CITY_TAX, BusinessType::Gen_FinishWork };
constexpr double longestCover = 15000; // a little more than until a silent server is given up

/**
 * Gives a record the content of its fresh copy, at every depth, because open screens hold these records. Those that the
 * copy lacks are emptied. False, and nothing changes, unless both are records.
 */
bool refill(const Value& kept, const Value& fresh)
{
    if (!kept.isRecord() || !fresh.isRecord())
        return false;
    const auto before = record(kept.fields());
    kept.clear();
    for (const auto& [name, value] : fresh.fields())
        kept.set(name, refill(before[name], value) ? before[name] : value);
    for (const auto& [name, value] : before.fields())
        if (!value.same(kept[name]))
            BaseFun::ReleaseObj(value);
    return true;
}

/** "2.gens.g31" as requests name it: "2|gens.g31". */
std::string wirePath(const std::string& path)
{
    const auto point = path.find('.');
    return BaseFun::VerEncode(path.substr(0, point), point == path.npos ? "" : path.substr(point + 1));
}

std::string dottedPath(std::string wirePath)
{
    const auto bar = wirePath.find('|');
    if (bar + 1 >= wirePath.size())
        return wirePath.substr(0, bar);
    wirePath[bar] = '.';
    return wirePath;
}

Value answer(const std::string& path, const Value& data, const std::string& uid)
{
    return record({ { "nodePath", path }, { "data", data }, { "uid", uid } });
}

/** The client itself notes in the records which cities are spied out, their generals, and a general's post. */
bool isOwnNote(const std::string& field)
{
    return field == "spy" || field == "spyTime" || field == "appointType" || field.ends_with("GenArr");
}

/** The server may write the same number as a text another time, also within a list. */
bool saysTheSame(const Value& one, const Value& other)
{
    if (!(one.isList() && other.isList()) && !(one.isRecord() && other.isRecord()))
        return one == other;
    return std::ranges::equal(one.fields(), other.fields(), [](const auto& field, const auto& its) {
        return field.name == its.name && saysTheSame(field.value, its.value);
    });
}

/**
 * Removes from the fresh copy what the kept tree has already, so that a merge announces only real changes. Returns the
 * paths of what the fresh copy lacks, but for whole roots.
 */
void compare(const Value& kept, const Value& fresh, const std::string& path, std::vector<std::string>& gone)
{
    for (const auto& [name, value] : fresh.fields())
        if (value.isAbsent()) // a null says no more than a missing field
            fresh.erase(name);
    for (const auto& [name, value] : kept.fields()) {
        const auto inner = path.empty() ? name.toText() : path + '.' + name.toText();
        auto now = fresh[name];
        if (value.isRecord() && now.isList() && now.size() == 0) { // so the server may write an empty record
            now = record();
            fresh.set(name, now);
        }
        if (now.isAbsent() && (path.empty() || value.isAbsent() || isOwnNote(name.toText())))
            continue;
        if (now.isAbsent())
            gone.push_back(inner);
        else if (value.isRecord() && now.isRecord())
            compare(value, now, inner, gone);
        else if (saysTheSame(value, now))
            fresh.erase(name);
    }
}

/** The server may write a record as a list if its keys are 0, 1 and so on, which the roots' names are. */
Value byRoot(const Value& data)
{
    if (!data.isList())
        return data;
    const auto roots = record();
    for (const auto& [root, node] : data.fields())
        roots.set(root, node);
    return roots;
}

std::string ownIfEmpty(const std::string& uid) { return uid.empty() ? ConstInfo::getInstance().uid : uid; }

}

int ProxyUser::AddAskItem(
    const std::string& paths, const std::string& askedUid, const Handler<const Value&>& callBackFun, int force)
{
    if (paths.empty() || !isRun)
        return 0;
    const auto uid = ownIfEmpty(askedUid);
    std::vector<Value> answers;
    std::vector<std::string> missing;
    for (const auto& path : BaseFun::split(paths, '|')) {
        const auto value = GetUserData(uid, path);
        if (value && !force && !isPart(uid, path))
            answers.push_back(answer(path, value, uid));
        else
            missing.push_back(wirePath(path));
    }
    if (missing.empty()) {
        attempt([&] { callBackFun(list(answers)); });
        return 1;
    }
    const auto load = make<InfoAskItem>(InfoAskItem::TYPE_CALLBACK, missing, uid, callBackFun, std::move(answers));
    load->showProgress = force != 0;
    LoadUserInfo(load);
    return 1;
}

void ProxyUser::LoadUserData(const std::string& uid)
{
    curStepIndex = "LoadUserData";
    LoadUserInfo(make<InfoAskItem>(
        InfoAskItem::TYPE_SET, std::vector<std::string> { "0|", "1|", "2|", "3|", "4|", "5|" }, ownIfEmpty(uid)));
}

void ProxyUser::WriteData(const std::string& uid, const std::string& path)
{
    if (uid.empty() || path.empty())
        return;
    const auto load = make<InfoAskItem>(InfoAskItem::TYPE_REWRITE, std::vector { wirePath(path) }, uid);
    load->showProgress = true;
    LoadUserInfo(load);
}

void ProxyUser::onLostReply(const NoticeEvent& notice)
{
    if (!GetUserData(ConstInfo::getInstance().uid, "0"))
        return;
    for (const auto& types : { lostTypes, lateTypes })
        if (!BaseFun::holds(types, notice.body))
            types.push(notice.body);
    if (std::ranges::find(ownOrders, notice.body.toInt()) != std::end(ownOrders))
        restsUntil = app().clock.now() + pauseOfOwnOrders;
    app().clock.after(pauseForSlowServer, handler(this, &ProxyUser::fetchLateChanges));
    // The game server gets one request after another: a load that waits already comes after every loss.
    if (!std::exchange(isOutdated, true))
        app().clock.after(pauseAfterLoss, handler(this, &ProxyUser::FetchAnew));
}

/** The player can't pay by prices that are out of date. While the server stays away, he can look around. */
void ProxyUser::onLossTold()
{
    if (!isOutdated || isServerAway || std::exchange(isCovering, true))
        return;
    coverOldFigures();
    app().clock.after(longestCover, handler(this, &ProxyUser::waitNoLonger));
}

/**
 * The server is back, so the next try needn't wait: until it has succeeded, the player may pay by old prices. Only one
 * try is early, as the server may answer everything but this.
 */
void ProxyUser::onAnswered()
{
    if (!isServerAway || std::exchange(hasTriedEarly, true))
        return;
    app().clock.stop(handler(this, &ProxyUser::FetchAnew));
    FetchAnew();
}

/**
 * Called in every frame, as other requests show and hide the same tip, and a duel or tutorial may begin meanwhile, in
 * which nothing is paid.
 */
void ProxyUser::coverOldFigures()
{
    if (View::getInstance().isShown(ModuleName::fight) || AddGuideMovie::getInstance().isPlay)
        HideLoadingTip();
    else if (!LoadingTip::getInstance().isOnStage())
        ShowLoadingTip();
}

void ProxyUser::uncover()
{
    isCovering = false;
    app().clock.stop(handler(this, &ProxyUser::waitNoLonger));
    HideLoadingTip();
}

void ProxyUser::waitNoLonger()
{
    isServerAway = true;
    uncover();
}

void ProxyUser::FetchAnew()
{
    const auto& uid = ConstInfo::getInstance().uid;
    const auto tree = trees.find(uid);
    const auto isRefresh = [](const auto& load) { return load && load->type == InfoAskItem::TYPE_REFRESH; };
    if (tree == trees.end() || isRefresh(currentAskItem) || std::ranges::any_of(loadQueue, isRefresh))
        return;
    isOutdated = true;
    std::vector<std::string> roots;
    for (const auto& [root, node] : tree->second.fields())
        if (isPart(uid, root.toText()))
            tree->second.erase(root); // fetched whole once a screen asks for it
        else
            roots.push_back(root.toText() + '|');
    LoadUserInfo(make<InfoAskItem>(InfoAskItem::TYPE_REFRESH, roots, uid));
}

void ProxyUser::fetchLateChanges()
{
    lostTypes = std::exchange(lateTypes, list());
    FetchAnew();
}

void ProxyUser::ReleaseLoads()
{
    isOutdated = isServerAway = hasTriedEarly = false;
    uncover();
    restsUntil = 0;
    lostTypes = list();
    lateTypes = list();
    for (const auto& fetch : { handler(this, &ProxyUser::FetchAnew), handler(this, &ProxyUser::fetchLateChanges) })
        app().clock.stop(fetch);
    loadQueue.clear();
    currentAskItem = nullptr;
}

void ProxyUser::LoadUserInfo(const Ref<InfoAskItem>& item)
{
    if (!isRun)
        return;
    loadQueue.push_back(item);
    LoadData();
}

void ProxyUser::LoadData()
{
    curStepIndex = "LoadData";
    if (currentAskItem || loadQueue.empty() || !isRun)
        return;
    const auto load = currentAskItem = loadQueue.front();
    loadQueue.pop_front();
    const auto paths = list(std::vector<Value>(load->pArr.begin(), load->pArr.end()));
    ServerInterface(BusinessType::GETINFO_USER, record({ { "p", paths }, { "uid", load->uid } }),
        handler(this, &ProxyUser::onLoaded), handler(this, &ProxyUser::onLoadFailed), load->showProgress);
}

void ProxyUser::onLoaded(const Value& reply)
{
    const auto load = currentAskItem;
    if (!isRun || !load)
        return;
    curStepIndex = "LoadDataOk_" + BaseFun::join(load->pArr, ",") + "true";
    const bool isAnswered = reply["msg"] == ConstInfo::LOAD_SUCCESS;
    // The next load must start even if this throws.
    attempt([&] {
        if (isAnswered && load->type == InfoAskItem::TYPE_SET)
            GetProxy<ProxyLoop>(ModuleName::shell, ShellProxyName::Loop)->SetSystemTime(reply["timestamp"]);
        AnalyzeData(*load, isAnswered ? byRoot(reply["returndata"]) : nullptr, isAnswered);
    });
    if (currentAskItem == load)
        currentAskItem = nullptr;
    LoadData();
}

void ProxyUser::AnalyzeData(const InfoAskItem& load, const Value& data, bool isAnswered)
{
    curStepIndex = "AnalyzeData" + load.type;
    if (load.type == InfoAskItem::TYPE_CALLBACK)
        DataCallBack(load, data, isAnswered);
    else if (load.type == InfoAskItem::TYPE_REWRITE && isAnswered)
        rewrite(load, data);
    else if (load.type == InfoAskItem::TYPE_REFRESH && data)
        refresh(load, data);
    else if (load.type == InfoAskItem::TYPE_REFRESH) {
        waitNoLonger();
        app().clock.after(pauseBetweenTries, handler(this, &ProxyUser::FetchAnew));
    } else if (load.type == InfoAskItem::TYPE_SET && data)
        SetUserData(load.uid, data);
    else if (load.type == InfoAskItem::TYPE_SET)
        showLoadError();
}

void ProxyUser::showLoadError()
{
    HidePct();
    AddMsg(LanguageInfo::text("shell_load_php_return_error"),
        { .callBackEvtType = ShellEventType::ErrorOrder, .callBackModuleName = ModuleName::shell });
}

void ProxyUser::SetUserData(const std::string& uid, const Value& data)
{
    curStepIndex = "SetUserData";
    ReleaseUserData(uid);
    trees[uid] = data;
    if (IsLocked(data["0"])) {
        curStepIndex = "locked";
        HidePct();
        const auto& settings = ConstInfo::getInstance();
        AddMsg(LanguageInfo::text("shell_user_isLocked",
                   { { "[server]", settings.SetSelectServer["serverName"].toText() }, { "[uid]", settings.uid } }),
            { .callBackEvtType = ShellEventType::ErrorOrder, .callBackModuleName = ModuleName::shell });
        return;
    }
    for (const auto* root : { Root::cities, Root::generals, Root::props, Root::profile, Root::relations })
        if (!data[root].isRecord()) // nothing is there yet, which is not the same as unknown
            data.set(root, record());
    curStepIndex = "DataAddKeyValue";
    DataAddKeyValue(data);
    Statistics(uid);
    GetProxy<ProxyGameState>(ModuleName::shell, ShellProxyName::GameState)
        ->setStepComplete(ProxyGameState::STEP_GET_USERDATA);
}

bool ProxyUser::IsLocked(const Value& player)
{
    if (!player)
        return true;
    const auto end = player["lockedEndTime"].toText();
    if (player["isLocked"].toInt() == 0 || end.size() <= 1)
        return false;
    return BaseFun::CreateDate(end) > ConstInfo::getInstance().GET_SYSTEMTIME();
}

void ProxyUser::refresh(const InfoAskItem& load, const Value& data)
{
    isOutdated = isServerAway = hasTriedEarly = false;
    uncover();
    DataAddKeyValue(data);
    std::vector<std::string> gone;
    compare(trees[load.uid], data, "", gone);
    UpData(load.uid, data);
    for (const auto& path : gone)
        DeleteData(load.uid, path);
    Notice::getInstance().announce(ModuleName::shell, ShellEventType::DataRenewed, std::exchange(lostTypes, list()));
}

void ProxyUser::rewrite(const InfoAskItem& load, const Value& data)
{
    const auto path = dottedPath(load.pArr.front());
    noteParts(load.uid, path);
    becomesWhole(load.uid, path);
    DataAddKeyValue(data);
    const auto node = GetUserData(load.uid, path), fresh = BaseFun::GetValueByNodeName(data, path);
    const bool isKept = refill(node, fresh);
    if (!isKept)
        DeleteData(load.uid, path, fresh.isAbsent()); // else the fresh copy is announced
    UpData(load.uid, data);
    if (isKept)
        tell({ { path, node } }, load.uid);
    const auto& shownUid = ConstInfo::getInstance().currentMapUid;
    if (path == Root::cities || path == Collection::cities)
        if (const auto cities = GetUserData(shownUid, Collection::cities))
            ForcesMap::getInstance().AssignedColorValue(cities, shownUid);
}

void ProxyUser::DataCallBack(const InfoAskItem& load, const Value& found, bool isAnswered)
{
    const auto data = found.isRecord() ? found : record();
    if (isAnswered && std::ranges::find(load.pArr, "8|") != load.pArr.end() && !data["8"].isRecord())
        data.set("8", record()); // a new player has none, which differs from a lost reply
    if (isAnswered)
        for (const auto& wirePath : load.pArr)
            noteParts(load.uid, dottedPath(wirePath));
    DataAddKeyValue(data);
    UpData(load.uid, data, "", false);
    tell(Statistics(load.uid), load.uid);
    auto answers = load.returnArr;
    for (const auto& wirePath : load.pArr) {
        const auto path = dottedPath(wirePath);
        if (isAnswered)
            becomesWhole(load.uid, path);
        answers.push_back(answer(path, isPart(load.uid, path) ? nullptr : GetUserData(load.uid, path), load.uid));
    }
    load.callBackFun(list(answers));
}

}
