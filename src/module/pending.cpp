// What other parts of the client rely on and nobody has built yet. Whoever builds something takes it out of here.

#include "pending.h"

#include "registerModules.h"

#include "app/BusinessType.h"
#include "app/CCommand.h"
#include "app/LanguageInfo.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "app/baseInfo.h"
#include "module/mail/ui/CSendEmail.h"

namespace game {

namespace {

constexpr const char* modules[] {
    ModuleName::shell,
    ModuleName::map,
    ModuleName::mainuibtn,
    ModuleName::cityDetail,
    ModuleName::genList,
    ModuleName::assignedAttribute,
    ModuleName::cityList,
    ModuleName::shop,
    ModuleName::mail,
    ModuleName::mainuimsg,
    ModuleName::collectgen,
    ModuleName::chatroom,
    ModuleName::assess,
    ModuleName::fight,
    ModuleName::Honour,
    ModuleName::ShowPicture,
    ModuleName::getWorld,
    ModuleName::fightHandle,
    ModuleName::userList,
    ModuleName::batchList,
    ModuleName::userDetail,
    ModuleName::Missions,
    ModuleName::AllGuides,
    ModuleName::BeginnersGuides,
    ModuleName::heroCollect,
    ModuleName::arena,
    ModuleName::genDetails,
    ModuleName::cellarAlchemy,
    ModuleName::vip,
    ModuleName::capitalMenu,
    ModuleName::necromancy,
    ModuleName::askforgod,
    ModuleName::challenge,
    ModuleName::group,
    ModuleName::combineGens,
    ModuleName::weaponExchange,
    ModuleName::drawLottery,
    ModuleName::gensControl,
};

/** Shows its module's name. A tap closes it, so that it is never in the way. */
class PendingScreen : public CUi {
public:
    void init() override
    {
        CUi::init();
        label->format = { ConstInfo::font_lishu.fontName, 24, 0xFFFFFF };
        label->onTap.add(handler(this, &PendingScreen::onTap));
        add(label);
        show(moduleName);
        // All of them are open at once, so each has a place of its own.
        const auto row = std::find(std::begin(modules), std::end(modules), moduleName) - std::begin(modules);
        label->x = 40 + row % 4 * 230;
        label->y = 60 + row / 4 * 40;
    }

protected:
    virtual void onTap() { View::getInstance().hideUi(moduleName); }
    void show(const std::string& text)
    {
        label->htmlText = text;
        label->x = (STAGE_WIDTH - label->width()) / 2;
        label->y = STAGE_HEIGHT / 2;
    }

private:
    Ref<TextField> label = make<TextField>();
};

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
    classes.addSingle<CMap>("module.map.ui.CMap");
    classes.add<ProxyMap>("module.map.proxy.ProxyMap");
    classes.add<ProxyGenList>("module.lists.genlist.proxy.ProxyGenList");
    classes.addSingle<switchCityDetail>("module.citydetail.stateswitch.switchCityDetail");
    classes.addSingle<CFight>("module.fight.ui.CFight");
    classes.addSingle<ChatRoom>("module.chatRoom.ui.ChatRoom");
    classes.add<ProxyChatroom>("module.chatRoom.proxy.ProxyChatroom");
    classes.addSingle<CMailUi>("module.mail.ui.CMailUi");

    for (const auto* name : modules) {
        const auto& row = baseInfo::MODULE_MAP().at(name);
        addIfMissing(row.ui, [] { return make<PendingScreen>(); });
        for (const auto& command : row.command)
            addIfMissing(command.className, [] { return make<CCommand>(); });
        for (const auto& proxy : row.proxy)
            addIfMissing(proxy.className, [] { return make<CProxy>(); });
    }
}

void CSendEmail::SetData(const std::string&, const std::string&) { }

void CMap::init()
{
    CUi::init();
    isReady = true;
}

void ForcesMap::AssignedColorValue(const Value&, const std::string&) { }

void ProxyMap::onRegister()
{
    // After a new login, no reply to the old one's requests ends the collecting.
    Notice::getInstance().AddListener(
        ModuleName::shell, ShellEventType::RelogGame, handler(this, &ProxyMap::onTaxFailed));
}

void ProxyMap::CitysUpOrGetMoney(const Value& cities)
{
    if (std::exchange(isCollecting, true))
        return;
    ServerInterface(BusinessType::CITY_TAX, record({ { "cityArr", cities } }), handler(this, &ProxyMap::onTax),
        handler(this, &ProxyMap::onTaxFailed));
}

void ProxyMap::onTax(const Value& reply)
{
    isCollecting = false;
    onReply(reply);
}

void ProxyMap::CityUpOrGetMoney(int city, bool, bool hide, bool showProgress)
{
    if (city < 0)
        return;
    const auto info = record({ { "cityid", city } });
    if (hide)
        info.set("hide", 1);
    ServerInterface(BusinessType::CITY_UP_OR_MONEY, info, handler(this, &ProxyMap::onReply),
        handler(this, &ProxyMap::onFailure), showProgress);
}

void ProxyMap::onReply(const Value& reply)
{
    if (!reply)
        AddMsg(LanguageInfo::text("shell_load_php_return_error"));
    ReturnUpData(reply["update"]);
    ReturnAct(reply["act"]);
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
    cityList = list({ "city0" });
    index = 0;
    uid = ConstInfo::getInstance().uid;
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
