#include "ProxyAskforGod.h"

#include "app/BusinessType.h"
#include "module/askforGod/constInfo/AskforGodNames.h"

namespace game {

void ProxyAskforGod::AskforGod()
{
    send(BusinessType::AskForGod, record(), { .tip = true, .onReply = handler(this, &ProxyAskforGod::onAnswered) });
}

void ProxyAskforGod::onAnswered(const Value& reply)
{
    if (reply["msg"] != "err")
        SetNotice(moduleName, AskforGodEventType::askforgodOK, reply["returndata"]);
}

}
