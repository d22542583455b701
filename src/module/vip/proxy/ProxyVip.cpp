/*
 * Requests the payments of the player's own account and posts the result as a notice. Success and
 * failure both end in postPayments, so the panel is told in either case.
 */
#include "ProxyVip.h"

#include "app/BusinessType.h"
#include "module/vip/constInfo/VipNames.h"
#include "words/words.h"

namespace game {

void ProxyVip::GetVipData()
{
    send(BusinessType::GETINFO_USER, record({ { "p", list({ "8|pays" }) }, { "uid", ownUid() } }),
        { .handOn = Sending::HandOn::nothing,
            .onReply = handler(this, &ProxyVip::postPayments),
            .quiet = true,
            .onFailure = handler(this, &ProxyVip::postPayments, Value()) });
}

void ProxyVip::postPayments(const Value& reply)
{
    SetNotice(moduleName, VipEventType::vipDataCallBack, isOk(reply) ? reply : Value());
}

}
