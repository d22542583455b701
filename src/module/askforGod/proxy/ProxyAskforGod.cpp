#include "ProxyAskforGod.h"

#include "module/askforGod/constInfo/AskforGodNames.h"

namespace game {

namespace {

constexpr int prayerRequest = 910;

}

void ProxyAskforGod::AskforGod()
{
    send(prayerRequest, record(),
        { .tip = true, .onReply = handler(this, &ProxyAskforGod::onAnswered), .unreadableText = "", .lostText = "" });
}

void ProxyAskforGod::onAnswered(const Value& reply)
{
    if (reply["msg"] != "err")
        SetNotice(moduleName, AskforGodEventType::askforgodOK, reply["returndata"]);
}

}
