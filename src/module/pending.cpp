// What other parts of the client rely on and nobody has built yet. Whoever builds something takes it out of here.

#include "pending.h"

#include "registerModules.h"

#include "app/BusinessType.h"
#include "app/CCommand.h"
#include "app/LanguageInfo.h"
#include "app/Notice.h"
#include "app/View.h"
#include "app/baseInfo.h"
#include "module/lists/userlist/constInfo/UserListNames.h"
#include "module/mail/ui/CSendEmail.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "module/msgline/constInfo/MsgLineNames.h"
#include "module/shell/proxy/ProxyFixedData.h"
#include "services/Utilities.h"
#include "toolkit/CTextLine.h"
#include "toolkit/ReturnButton.h"

namespace game {

namespace {

constexpr const char* modules[] {
    ModuleName::shell,
    ModuleName::map,
    ModuleName::cityDetail,
    ModuleName::genList,
    ModuleName::assignedAttribute,
    ModuleName::cityList,
    ModuleName::shop,
    ModuleName::mail,
    ModuleName::collectgen,
    ModuleName::chatroom,
    ModuleName::assess,
    ModuleName::fight,
    ModuleName::Honour,
    ModuleName::getWorld,
    ModuleName::fightHandle,
    ModuleName::userList,
    ModuleName::batchList,
    ModuleName::userDetail,
    ModuleName::Missions,
    ModuleName::heroCollect,
    ModuleName::arena,
    ModuleName::genDetails,
    ModuleName::cellarAlchemy,
    ModuleName::vip,
    ModuleName::necromancy,
    ModuleName::askforgod,
    ModuleName::challenge,
    ModuleName::group,
    ModuleName::combineGens,
    ModuleName::weaponExchange,
    ModuleName::drawLottery,
    ModuleName::gensControl,
};

/** Tells the player that what he has asked for is still missing. */
class PendingNotice final : public BasePatterns {
public:
    static PendingNotice& getInstance() { return single<PendingNotice>(); }

    /** Comes a moment later, as whoever asks may hide the message line before he is done. */
    void tell()
    {
        if (ConstInfo::getInstance().isGameReady) // else it was the start-up that asked
            app().clock.after(1, handler(this, &PendingNotice::show));
    }

private:
    void show()
    {
        StartModule(ModuleName::MsgLine);
        SetNotice(ModuleName::MsgLine, MsgLineCommandName, record({ { "type", ETMsgLine::Unlock } }));
        SetNotice(ModuleName::MsgLine, MsgLineCommandName,
            record({ { "type", ETMsgLine::AppendText }, { "text", LanguageInfo::text("module_pending") }, { "time", 3 },
                { "style", CTextLine::TEXTSTYLE_CLEAR } }));
    }
};

/** For modules that are opened by their own notice. */
class PendingOpening final : public CCommand {
public:
    void execute(const NoticeEvent&) override { PendingNotice::getInstance().tell(); }
};

/** Holds only the way back from the world of other lords. */
class PendingUserList final : public CUi {
public:
    void init() override
    {
        CUi::init();
        const auto back = returnButton();
        back->onTap.add(handler(this, &PendingUserList::close));
        add(back);
    }
    void release() override
    {
        removeAll();
        CUi::release();
    }

private:
    void close()
    {
        View::getInstance().hideUi(moduleName);
        SetNotice(ModuleName::mainuibtn, MainUiEventType::MainUiOrder, MainUiEventType::Btn_type_Map);
    }
};

class PendingUserListOpening final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override
    {
        if (notice.body["type"] != ETUserList::Start)
            return;
        view.showUi(moduleName);
        PendingNotice::getInstance().tell();
    }
};

bool isOwnWorld()
{
    const auto& player = ConstInfo::getInstance();
    return player.currentMapUid == player.uid;
}

double serverTime() { return ConstInfo::getInstance().GET_SYSTEMTIME().time; }

bool isBlessed(const char* god, const Value& blessings)
{
    const auto end = blessings["godData"][god];
    return end && BaseFun::CreateDate(end.toText()).time > serverTime();
}

void addIfMissing(const std::string& className, const ClassTable::Source& source)
{
    auto& classes = app().classes;
    if (!className.empty() && !classes.has(className))
        classes.add(className, source);
}

}

void registerPending()
{
    auto& classes = app().classes;
    classes.add<ProxyGenList>("module.lists.genlist.proxy.ProxyGenList");
    classes.addSingle<switchCityDetail>("module.citydetail.stateswitch.switchCityDetail");
    classes.addSingle<CFight>("module.fight.ui.CFight");
    classes.addSingle<ChatRoom>("module.chatRoom.ui.ChatRoom");
    classes.add<ProxyChatroom>("module.chatRoom.proxy.ProxyChatroom");
    classes.addSingle<CMailUi>("module.mail.ui.CMailUi");

    classes.add<PendingUserList>("module.lists.userlist.ui.UserList");
    classes.add<PendingUserListOpening>("module.lists.userlist.command.CmdUserList");
    classes.add<PendingOpening>("module.fightHandle.command.CmdFightHandle");
    classes.add<PendingOpening>("module.citydetail.command.CmdCityDetail");

    for (const auto* name : modules) {
        const auto& row = baseInfo::MODULE_MAP().at(name);
        addIfMissing(row.ui, [] { return make<PendingScreen>(); });
        for (const auto& command : row.command)
            addIfMissing(command.className, [] { return make<CCommand>(); });
        for (const auto& proxy : row.proxy)
            addIfMissing(proxy.className, [] { return make<CProxy>(); });
    }
}

bool tellIfPending(const std::string& module)
{
    const auto* row = baseInfo::findModule(module);
    if (!row || !app().classes.has(row->ui) || !app().classes.get<PendingScreen>(row->ui))
        return false;
    PendingNotice::getInstance().tell();
    return true;
}

void CSendEmail::SetData(const std::string&, const std::string&)
{
    PendingNotice::getInstance().tell();
    app().clock.after(1, handler(this, &CSendEmail::release));
}

void CSendEmail::release()
{
    CUi::release();
    std::exchange(callback, {})();
}

void ProxyGenList::FinishWork(
    const std::string& general, bool isFinished, int acceleration, bool hide, bool showProgress)
{
    if (general.empty())
        return;
    const auto info = record({ { "gid", general } });
    if (hide)
        info.set("hide", 1);
    if (!isFinished && acceleration <= 0)
        info.set("working", "stop");
    if (!isFinished && acceleration > 0)
        info.set("accelerate", acceleration);
    ServerInterface(BusinessType::Gen_FinishWork, info, handler(this, &ProxyGenList::onReply),
        handler(this, &ProxyGenList::onFailure), showProgress);
}

void ProxyGenList::onReply(const Value& reply)
{
    ReturnUpData(reply["update"]);
    ReturnAct(reply["act"]);
}

void switchCityDetail::clearStyle()
{
    cityid = list({ "city0" });
    cityIndex = 0;
    UID = ConstInfo::getInstance().uid;
}

Value cityDetail::GetEventStartObj(const std::string& action, const Value& number, const Value& city,
    const Value& cityConfData, const std::string& uid) const
{
    const auto pubinfo = ProxyFixedData::lookUp("pubinfo.data");
    const auto start
        = record({ { "type", action }, { "cid", number }, { "cityName", cityConfData["name"] }, { "start", 1 },
            { "startUid", uid }, { "cityLevel", city["level"] }, { "cityActGenNumArr", pubinfo["cityActGenNumArr"] } });
    if (action == ETCityDetail::diebao)
        start.set("genDBLevel", pubinfo["intelligenceLevel"][isOwnWorld() ? 0 : 1]);
    return start;
}

int cityDetail::GetFightCountdownTime(const Value& city, int loginDays, int interval, int attackTimes, int attackLimit,
    int vipMinus, const Value& godData) const
{
    const int kind = city["ctype"].toInt();
    if (!isOwnWorld() || loginDays <= 1 || (kind != 2 && kind != 3))
        return -1;
    if (attackTimes <= attackLimit)
        return 0;
    const auto lastFight = city["fieldWarTime"];
    if (!lastFight || lastFight == "0")
        return -1;
    int wait = interval - vipMinus;
    if (isBlessed(kind == 2 ? "god1" : "god2", godData))
        wait >>= 1;
    const double passed = serverTime() - BaseFun::CreateDate(lastFight.toText()).time;
    return std::max(static_cast<int>(wait - passed / 1000), 0);
}

void switchGenDetails::clearStyle()
{
    genList = list({ "g0" });
    index = 0;
    uid = ConstInfo::getInstance().uid;
}

void switchFightHandle::configureSwitch(const std::string& departure, const std::string& target,
    const std::string& user, const Value& generals, bool moving, int conditions)
{
    departureCityID = user.empty() ? "" : departure;
    targetCityID = user.empty() ? "" : target;
    targetUID = user.empty() || user == "-1" ? ConstInfo::getInstance().uid : user;
    dispatchGensArr = generals;
    movingStatus = moving;
    isMatchFightConditions = conditions;
}

void CFight::InitFight(const Ref<Sprite>&, const Handler<>& onReady) { onReady(); }

void ChatRoom::OnRecieve() { }
void ChatRoom::SetFilterKeys(const std::string&) { }
void ChatRoom::ReleaseAll() { }

void ProxyChatroom::AddAttention(const std::string& uid, int mode)
{
    ShowLoadingTip();
    ServerInterface(BusinessType::AddAttention, record({ { "uid", uid }, { "act", mode } }),
        handler(this, &ProxyChatroom::onReply), handler(this, &ProxyChatroom::onFailure));
}

void ProxyChatroom::onReply(const Value& reply)
{
    HideLoadingTip();
    ReturnUpData(reply["update"]);
    ReturnAct(reply["act"]);
}

}
