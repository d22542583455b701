/*
 * Sends one recipe's index with the request for its kind, and shows the message that comes back,
 * if there is one.
 */
#include "CWeaponExcProxy.h"

#include "app/BusinessType.h"

namespace game {

void CWeaponExcProxy::LoadActivePhp(int index, int atype)
{
    // An `atype` other than exchangeType goes out as an upgrade.
    send(atype == exchangeType ? BusinessType::ExchangeEquipment : BusinessType::UpgradeEquipment,
        record({ { "gid", 200 }, { "atype", atype }, { "index", index } }),
        { .tip = true, .onReply = handler(this, &CWeaponExcProxy::onReply) });
}

void CWeaponExcProxy::onReply(const Value& reply)
{
    if (const auto text = reply["returndata"]["msg"])
        AddMsg(text.toText());
}

}
