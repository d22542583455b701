/*
 * Carries out the chat room's orders. `execute` finds the action's name in the notice and
 * dispatches the body to the matching method, which passes the work to the proxy, the block list,
 * the chat window or the mail form. Some bodies are direct orders, others are answers to a
 * question put to the player, and the latter carry the pressed button and the question's own
 * parameters.
 */
#include "CmdChatroom.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/chatRoom/proxy/ProxyChatroom.h"
#include "module/chatRoom/ui/ChatRoom.h"
#include "module/chatRoom/ui/UserNameList.h"
#include "module/mail/ui/CSendEmail.h"

namespace game {

void CmdChatroom::execute(const NoticeEvent& notice)
{
    const auto& body = notice.body;
    // An answer holds its action as the first entry of the list `param`; a direct order names it
    // in `type`.
    const auto action = body["param"].isList() ? body["param"][0] : body["type"];
    const bool isKnown = dispatch<CmdChatroom>(action, body,
        {
            { ETChatroom::close, &CmdChatroom::close },
            { ETChatroom::checkHisSky, &CmdChatroom::ignore },
            { ETChatroom::guanzhu, &CmdChatroom::follow },
            { ETChatroom::removeAtten, &CmdChatroom::stopFollowing },
            { ETChatroom::removeCallback, &CmdChatroom::changeBlockList },
            { ETChatroom::msgreceive, &CmdChatroom::passOn },
            { ETChatroom::sendEmail, &CmdChatroom::sendMail },
            { ETChatroom::sendEmailSure, &CmdChatroom::closeMailForm },
            { ETChatroom::getPayInfo, &CmdChatroom::askForPayments },
            { ETChatroom::continueslyLoad, &CmdChatroom::askForGreeting },
        });
    // An unknown action throws only in a debug build setting; otherwise it is dropped silently.
    if (!isKnown && ConstInfo::LOCAL_DEBUG)
        throw Error("CmdChatroom has no action " + action.toText());
}

Ref<ProxyChatroom> CmdChatroom::proxy() const
{
    return GetProxy<ProxyChatroom>(ModuleName::chatroom, ChatroomProxyType::chatroom);
}

void CmdChatroom::close() { view.hideUi(ModuleName::chatroom); }
void CmdChatroom::follow(const Value& order) { proxy()->AddAttention(order["uid"].toText(), 0); }
// The second argument tells the two requests apart: 0 follows, 1 stops.
void CmdChatroom::stopFollowing(const Value& order) { proxy()->AddAttention(order["uid"].toText(), 1); }
void CmdChatroom::askForPayments() { proxy()->GetVipData(); }
void CmdChatroom::askForGreeting(const Value& order) { proxy()->SendContinueslyLoad(order["index"].toInt()); }

void CmdChatroom::changeBlockList(const Value& answer)
{
    // Only button 1 changes the list; any other answer leaves it as it is.
    if (answer["btnSltIndex"] != 1)
        return;
    // Entry 0 is the action that led here, so the kind of change is entry 1 and its arguments
    // follow.
    const auto question = answer["param"], kind = question[1];
    auto& names = UserNameList::getInstance();
    if (kind == ChatroomEvent::REMOVEONEBLACK)
        names.OnClickBlackList(question[2].toText());
    else if (kind == ChatroomEvent::REMOVEALLBLACK)
        names.RemoveAllBlackList();
    else if (kind == ChatroomEvent::ADDBLACKLIST)
        names.AddBlackListByUID(question[2].toText(), question[3].toText());
}

void CmdChatroom::passOn(const Value& order)
{
    // An event of another type is ignored.
    if (const auto* body = order["event"].as<StreamEventBody>())
        ChatRoom::getInstance().OnRecieve(body->event);
}

void CmdChatroom::sendMail(const Value& order)
{
    proxy()->SendEmail(order["uid"].toText(), order["msg"].toText(), order["title"].toText());
}

void CmdChatroom::closeMailForm(const Value& answer)
{
    // Here button 0 closes the form, whereas `changeBlockList` acts on button 1.
    if (answer["btnSltIndex"] == 0)
        CSendEmail::getInstance().release();
}

}
