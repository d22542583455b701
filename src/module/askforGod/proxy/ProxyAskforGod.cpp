/*
 * Sends a prayer and passes the granted god on: to the open screen, which plays the roulette, or
 * else to a message box.
 */
#include "ProxyAskforGod.h"

#include "app/BusinessType.h"
#include "app/View.h"
#include "module/askforGod/constInfo/AskforGodNames.h"
#include "module/askforGod/ui/CAskforGod.h"

namespace game {

void ProxyAskforGod::AskforGod()
{
    send(BusinessType::AskForGod, record(), { .tip = true, .onReply = handler(this, &ProxyAskforGod::onAnswered) });
}

void ProxyAskforGod::onAnswered(const Value& reply)
{
    // After an error no god is announced and no roulette starts.
    if (reply["msg"] == "err")
        return;
    const auto god = reply["returndata"];
    if (View::getInstance().isShown(moduleName))
        SetNotice(moduleName, AskforGodEventType::askforgodOK, god);
    else
        CAskforGod::getInstance().tell(god.toText());
}

}
