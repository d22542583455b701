/*
 * Gives a screen its lifetime and its access to the shell's data. `init` and `release` bound the
 * time in which it is open, `awaken` and `fallAsleep` the time in which it is awake, each pair by
 * making and dropping an object. `askData` and `watchData` create small collectors that take the
 * shell's answers and changes. The screen holds these in lists until `release`, or until a later
 * call with the same callback replaces them.
 */
#include "CUi.h"

#include "ConstInfo.h"
#include "ModuleName.h"
#include "ShellNames.h"

namespace game {

/** Collects the answers to one `askData`. */
class CUi::DataAsk final : public Object {
public:
    DataAsk(const Handler<const Value&>& callBack, int awaited)
        : callBack(callBack)
        , awaited(awaited)
    {
    }

    void onAnswers(const Value& answers)
    {
        for (const auto& answer : answers.items())
            data.set(answer["nodePath"], answer["data"]);
        // Asking for both player data and tables starts this at 2, so the callback runs at the
        // second answer, with the data of both under their paths. A further answer makes it -1 and
        // calls nothing.
        if (--awaited == 0)
            callBack(std::exchange(data, {}));
    }

    const Handler<const Value&> callBack;

private:
    int awaited;
    Value data = record();
};

/** Forwards the changes that match one `watchData`. */
class CUi::DataWatch final : public Object {
public:
    DataWatch(const Handler<const NoticeData&>& callBack, std::vector<std::string> paths, std::string uid)
        : callBack(callBack)
        , paths(std::move(paths))
        , uid(std::move(uid))
    {
    }

    void onChange(const NoticeEvent& notice)
    {
        const auto* change = notice.body.as<NoticeData>();
        // Calls back once for a change, however many of the paths it touches.
        if (change && change->isOf(uid)
            && std::ranges::any_of(paths, [&](const auto& path) { return change->touches(path); }))
            callBack(*change);
    }

    const Handler<const NoticeData&> callBack;

private:
    const std::vector<std::string> paths;
    const std::string uid;
};

CUi::CUi()
    : STAGE_WIDTH(static_cast<int>(ConstInfo::getInstance().STAGEW))
    , STAGE_HEIGHT(static_cast<int>(ConstInfo::getInstance().STAGEH))
{
}

CUi::~CUi() = default;

void CUi::init()
{
    opening = make<Object>();
    waking = make<Object>();
    AddListener(ModuleName::shell, ShellEventType::DataRenewed, whileOpen(&CUi::onDataRenewed));
}

void CUi::release()
{
    removeEnterFrame();
    opening = waking = nullptr;
    asks.clear();
    watches.clear();
}

void CUi::fallAsleep()
{
    sleep();
    waking = nullptr;
}

void CUi::awaken()
{
    // Made before `wakeup` runs, just as `fallAsleep` drops it only after `sleep`, so that both
    // overrides find it in place.
    waking = make<Object>();
    wakeup();
}

void CUi::askData(const WantedData& wanted, const Handler<const Value&>& onAll)
{
    // A repeated ask replaces the earlier one with the same callback; entries whose callback is
    // empty go as well.
    std::erase_if(asks, [&](const auto& ask) { return !ask->callBack || ask->callBack == onAll; });
    // The two tests add up to the number of answers to wait for. If nothing is wanted, that is 0:
    // no request goes out and `onAll` isn't called.
    const auto ask = make<DataAsk>(onAll, !wanted.player.empty() + !wanted.tables.empty());
    asks.push_back(ask);
    const auto onAnswers = handler(ask.get(), &DataAsk::onAnswers);
    if (!wanted.tables.empty())
        getUserInfo(AskDataItem::DATA_TYPE_FIXED, wanted.tables, onAnswers);
    if (!wanted.player.empty())
        getUserInfo(AskDataItem::DATA_TYPE_USER, wanted.player, onAnswers, wanted.uid);
}

void CUi::watchData(std::vector<std::string> paths, const Handler<const NoticeData&>& onChange, const std::string& uid)
{
    std::erase_if(watches, [&](const auto& watch) { return !watch->callBack || watch->callBack == onChange; });
    watches.push_back(make<DataWatch>(onChange, std::move(paths), uid));
    AddListener(ModuleName::shell, ShellEventType::DataChange, handler(watches.back().get(), &DataWatch::onChange));
}

void CUi::startEnterFrame()
{
    // `release` has already stopped the frames of a closed screen, so a late call mustn't start
    // them again.
    if (isOpen())
        BasePatterns::startEnterFrame();
}

void CUi::AddListener(const std::string& module, const std::string& notice, const Notice::Listener& listener)
{
    Notice::getInstance().AddListener(module, notice, listener);
}

void CUi::RemoveListener(const std::string& module, const std::string& notice, const Notice::Listener& listener)
{
    Notice::getInstance().RemoveListener(module, notice, listener);
}

void CUi::getUserInfo(
    const std::string& type, const std::string& nodePath, const Handler<const Value&>& onAnswer, const std::string& uid)
{
    if (isOpen())
        SetNotice(ModuleName::shell, ShellEventType::GetUserData, make<AskDataItem>(type, nodePath, onAnswer, uid));
}

}
