/*
 * Runs the acts that a notice brings as a list of texts. Each text is cut at its first bar into a
 * type and an argument, the type is looked up in one table, and the handler found there gets the
 * rest of the text. A handler reads its argument as bar-separated fields, as JSON or as one whole
 * text, and turns it into a message box, a notice, a module start or a call to a proxy. Handlers
 * that open something through a switch fill the switch first, because the notice that follows does
 * not carry those values.
 */
#include "CmdAct.h"

#include "ActModule.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "module/chatRoom/proxy/ProxyChatroom.h"
#include "module/fight/constInfo/FightNames.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/msgline/constInfo/MsgLineNames.h"
#include "module/runweb/stateswitch/switchRunweb.h"
#include "module/shell/proxy/ProxyLoop.h"
#include "module/shell/proxy/ProxyUser.h"
#include "module/shop/stateswitch/switchShop.h"
#include "module/showPicture/ShowPicItem.h"
#include "module/showPicture/constInfo/ShowPictureNames.h"
#include "runtime/core/Log.h"
#include "runtime/net/WebAddress.h"
#include "runtime/system/System.h"
#include "services/Envelope.h"
#include "services/Resource.h"
#include "services/Split.h"
#include "services/Utilities.h"

namespace game {

namespace {

/** An act's arguments by index; missing ones are empty. */
class Arguments {
public:
    explicit Arguments(const std::string& text)
        : fields(BaseFun::split(text, '|'))
    {
    }
    std::string operator[](std::size_t place) const { return place < fields.size() ? fields[place] : std::string(); }

private:
    std::vector<std::string> fields;
};

// An empty text gives an empty list, so a message without a button field has no button labels and
// no orders.
std::vector<std::string> partsOf(const std::string& text)
{
    return text.empty() ? std::vector<std::string>() : BaseFun::split(text, '@');
}

/** True for a path with "..", which could leave the game's own folder. */
bool leadsOut(const std::string& path)
{
    // Only a whole part counts: "a/../b" is refused, while "a..b/c" passes.
    const auto parts = BaseFun::split(path, '/');
    return std::find(parts.begin(), parts.end(), "..") != parts.end();
}

// An empty id becomes -1, and "12" becomes 12.
int adviserOf(const std::string& id) { return id.empty() ? -1 : Value(id).toInt(); }

/** The texts under that name in a list of records, where there are any. */
std::vector<std::string> namesOf(const Value& rows, const char* name)
{
    std::vector<std::string> names;
    for (const auto& row : rows.items())
        if (const auto text = row[name])
            names.push_back(text.toText());
    return names;
}

}

const std::vector<CmdAct::Act>& CmdAct::acts()
{
    // The type must match a name here exactly, including upper and lower case. A new act needs a
    // row here and a handler that takes the argument text.
    static const std::vector<Act> table {
        { "relogin", &CmdAct::relogin },
        { "reloginNoTip", &CmdAct::reloginNoTip },
        { "msg", &CmdAct::msg },
        { "aimsg", &CmdAct::aimsg },
        { "msgex", &CmdAct::msgex },
        { "refobj", &CmdAct::refobj },
        { "delobj", &CmdAct::delobj },
        { "gotoWar", &CmdAct::gotoWar },
        { "msgline", &CmdAct::msgline },
        { "startWar", &CmdAct::startWar },
        { "runweb", &CmdAct::runweb },
        { "picMsg", &CmdAct::picMsg },
        { "care", &CmdAct::care },
        { "openshop", &CmdAct::openshop },
        { "runModule", &CmdAct::runModule },
        { "reply", &CmdAct::reply },
        { "openurl", &CmdAct::openurl },
        { "heartbeat", &CmdAct::heartbeat },
    };
    return table;
}

void CmdAct::execute(const NoticeEvent& notice)
{
    // Duplicates are dropped within this one list. The same act in a later notice runs again.
    for (const auto& act : BaseFun::RemovedDuplicates(notice.body).items())
        run(act.toText());
}

void CmdAct::run(const std::string& act)
{
    // For "msgline|Welcome|3" the bar is at 7, so the type is "msgline" and the argument
    // "Welcome|3". Without a bar, as in "heartbeat", the place becomes the text's length, 9, and
    // the argument is empty. The second min keeps substr from throwing there, since 10 would lie
    // past the end.
    const auto bar = std::min(act.find('|'), act.size());
    const auto type = std::string_view(act).substr(0, bar);
    for (const auto& [name, handler] : acts())
        if (name == type)
            attempt([&] { (this->*handler)(act.substr(std::min(bar + 1, act.size()))); });
}

void CmdAct::relogin(const std::string& text)
{
    // The new login waits for the answer to this box, whose callback sends the same notice that
    // reloginNoTip sends at once.
    AddMsg(text.empty() ? LanguageInfo::text("shell_relogin_tip") : text,
        { .callBackEvtType = ShellEventType::ErrorOrder, .callBackModuleName = ModuleName::shell });
}

void CmdAct::reloginNoTip(const std::string&) { SetNotice(ModuleName::shell, ShellEventType::ErrorOrder); }

// The fields are text, title, adviser, user name, user head, button labels and orders, the last
// two separated by "@". Labels and orders pair up by place, and CmdActMsg later picks the order at
// the pressed button's index. For example, "Yes@No" with "openshop-1-2@heartbeat" makes Yes run
// "openshop|1|2" and No run "heartbeat". As each "-" becomes a bar, an order given here cannot
// have a "-" in its own arguments.
void CmdAct::msg(const std::string& argument)
{
    const Arguments fields(argument);
    const auto orders = list();
    for (auto order : partsOf(fields[6])) {
        // The server writes "-" for "|", which would have ended the field.
        std::replace(order.begin(), order.end(), '-', '|');
        orders.push(order);
    }
    AddMsg(fields[0],
        { .title = fields[1],
            .gid = adviserOf(fields[2]),
            .btns = partsOf(fields[5]),
            .callBackEvtType = ShellEventType::ActMsgOrder,
            .callBackModuleName = ModuleName::shell,
            .paramArr = orders,
            .userName = fields[3],
            .userHead = fields[4] });
}

// Takes the same first five fields as msg, but the box has no orders and no callback, so answering
// it runs no act.
void CmdAct::aimsg(const std::string& argument)
{
    const Arguments fields(argument);
    AddMsg(fields[0],
        { .title = fields[1],
            .gid = adviserOf(fields[2]),
            .userName = fields[3],
            .userHead = fields[4],
            .msgType = MsgItem::MSG_TYPE_AIHELP });
}

// The argument is one JSON object. It may contain bars, since run cuts the act at the first bar
// alone. The whole object goes along as paramArr, because CmdActMsgEx looks up the acts of the
// pressed button and the chosen option in it.
void CmdAct::msgex(const std::string& argument)
{
    const auto box = BaseFun::JSONDecode(argument);
    AddMsg(box["info"].toText(),
        { .title = box["title"].toText(),
            .gid = box["heroID"].toInt(),
            .btns = namesOf(box["btns"], "name"),
            .callBackEvtType = ShellEventType::ActMsgOrderEx,
            .callBackModuleName = ModuleName::shell,
            .options = namesOf(box["options"], "info"),
            .defSlt = box["defSlt"].toInt(),
            .paramArr = box,
            .userName = box["userName"].toText(),
            .userHead = box["userHead"].toText() });
}

// The uid comes from ConstInfo and not from the act, so the argument is just the path. The same
// holds for delobj.
void CmdAct::refobj(const std::string& path)
{
    GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData)->WriteData(ConstInfo::getInstance().uid, path);
}

void CmdAct::delobj(const std::string& path)
{
    GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData)->DeleteData(ConstInfo::getInstance().uid, path);
}

// Guards gotoWar and startWar. An order that arrives before the start-up is done, during a fight
// or while the app is away is dropped, not kept for later. CmdStart sets isGameReady, and
// CmdNativeApplication writes the application state.
bool CmdAct::isReadyForWar() const
{
    const auto& state = ConstInfo::getInstance();
    // A desktop's game goes on while another window has the focus.
    const bool isAway = state.NativeApplicationState == "deactivate" && state.GET_Platform() != ConstInfo::platform_Pc;
    return state.isGameReady && !view.isShown(ModuleName::fight) && !isAway;
}

void CmdAct::gotoWar(const std::string&)
{
    if (isReadyForWar())
        SetNotice(
            ModuleName::fight, FightEventType::FightOrder, record({ { "type", FightEventType::Order_getFightData } }));
}

// "Welcome|3" appends the line "Welcome" with a time of 3.
void CmdAct::msgline(const std::string& argument)
{
    const Arguments fields(argument);
    SetNotice(ModuleName::MsgLine, MsgLineCommandName,
        record({ { "type", ETMsgLine::AppendText }, { "text", fields[0] }, { "style", 0 },
            { "time", Value(fields[1]).toInt() } }));
}

void CmdAct::startWar(const std::string& argument)
{
    if (!isReadyForWar())
        return;
    const Arguments fields(argument);
    // The third field lists the generals, and a missing fourth field becomes "-1". So "12|34|5@6"
    // gives the switch "12", "34", "-1" and the two texts "5" and "6".
    const auto generals = partsOf(fields[2]);
    switchFightHandle::getInstance().configureSwitch(
        fields[0], fields[1], fields[3].empty() ? "-1" : fields[3], list({ generals.begin(), generals.end() }), false);
    SetNotice(ModuleName::fightHandle, FightHandleCommandName);
}

// Takes either a web address or a path below LOCAL_PATH. An empty path, or one with a ".." part,
// is ignored.
void CmdAct::runweb(const std::string& address)
{
    if (isWebAddress(address)) {
        // Must come before ShowWeb, so that the switch knows the address by the time the page
        // opens.
        switchRunweb::getInstance().trust(address);
        ShowWeb(address);
    } else if (!address.empty() && !leadsOut(address)) {
        ShowWeb(Resource::getInstance().LOCAL_PATH() + address);
    }
}

void CmdAct::picMsg(const std::string& argument)
{
    const auto picture = BaseFun::JSONDecode(argument);
    // Without a decoded object there is nothing to show, and no empty picture box opens.
    if (!picture)
        return;
    const auto item = make<ShowPicItem>();
    item->title = picture["title"].toText();
    // Web addresses are kept as they are, and other entries are resolved to a path by Resource. An
    // entry with a ".." part is left out, while the remaining pictures stay in their order.
    for (const auto& url : picture["picUrl"].items())
        if (isWebAddress(url.toText()))
            item->picUrl.push_back(url.toText());
        else if (!leadsOut(url.toText()))
            item->picUrl.push_back(Resource::getInstance().GetTruePath(url.toText()));
    item->descStr = picture["desc"].toText();
    item->butClose = picture["isBack"] ? picture["isBack"].toText() : "";
    for (const auto& control : picture["buttons"].items())
        item->butsArr.push_back(control.toText());
    SetNotice(ModuleName::ShowPicture, ShowPictureCommandName::showPicture,
        record({ { "logicName", ETShowPicture::Start }, { "item", item } }));
}

void CmdAct::care(const std::string& argument)
{
    const Arguments fields(argument);
    // Without a chat proxy the act does nothing. CmdStart registers the chat module near the end
    // of the start-up.
    if (const auto chat = GetProxy<ProxyChatroom>(ModuleName::chatroom, ChatroomProxyName))
        chat->AddAttention(fields[0], Value(fields[1]).toInt());
}

void CmdAct::openshop(const std::string& argument)
{
    const Arguments fields(argument);
    // Both numbers are required, so a shorter act does not open the shop.
    if (fields[0].empty() || fields[1].empty())
        return;
    auto& shop = switchShop::getInstance();
    // Clears before the two fields are set, so that nothing from an earlier visit to the shop
    // mixes with this act. "1|2" then sets moduleType to 1 and propType to 2.
    shop.clearStyle();
    shop.moduleType = Value(fields[0]).toInt();
    shop.propType = Value(fields[1]).toInt();
    StartModule(ModuleName::shop);
}

void CmdAct::runModule(const std::string& argument)
{
    const auto order = BaseFun::JSONDecode(argument);
    // The last argument makes fill skip entries without a type. The acts of CmdActMsgEx pass false
    // there.
    openModuleByAct(order["moduleName"].toText(), order["attributeArr"], true);
}

// "GM" as the first field addresses the letter to GM_UID under the name from the language texts.
// Otherwise the first field is the receiver's uid and the second the receiver's name in Base64.
void CmdAct::reply(const std::string& argument)
{
    const Arguments fields(argument);
    if (fields[0] == "GM")
        ShowSendEmail(LanguageInfo::text("default_gm_name"), ConstInfo::GM_UID);
    else
        ShowSendEmail(BaseFun::Base64Decode(fields[1], ConstInfo::BASE64_CHARS_Decode), fields[0]);
}

// Gets the whole argument, so bars within an address stay part of it.
void CmdAct::openurl(const std::string& address) { openInBrowser(address); }

void CmdAct::heartbeat(const std::string&)
{
    GetProxy<ProxyLoop>(ModuleName::shell, ShellProxyName::Loop)->RefreshData(false, true);
}
}
