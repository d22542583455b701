/*
 * Holds the unsent keys and hands them out only while the batch is active; a relogin suspends it.
 */
#include "ProxyPayList.h"

#include "app/ModuleName.h"
#include "app/Notice.h"
#include "app/ShellNames.h"

#include "runtime/core/App.h"

namespace game {

void ProxyPayList::onRegister()
{
    Notice::getInstance().AddListener(
        ModuleName::shell, ShellEventType::RelogGame, handler(this, &ProxyPayList::suspendedPay));
}

void ProxyPayList::registerPayList(const Value& keys)
{
    const auto all = keys.items();
    payList.assign(all.begin(), all.end());
    isActive = true;
}

bool ProxyPayList::beginTurn()
{
    // Without a turn the start time stays as it was, so trying while suspended or empty doesn't
    // delay a later request.
    if (!isActive || payList.empty())
        return false;
    lastStart = app().clock.now();
    return true;
}

Value ProxyPayList::extNextPay()
{
    if (!beginTurn())
        return nullptr;
    auto key = payList.front();
    payList.pop_front();
    return key;
}

Value ProxyPayList::getAllNextPay()
{
    if (!beginTurn())
        return nullptr;
    // Leaves the queue empty, so a second call returns null.
    const auto keys = std::exchange(payList, {});
    return list({ keys.begin(), keys.end() });
}

}
