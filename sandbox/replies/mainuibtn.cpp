/*
 * Gives 50 ingots for an invitation code, once per lord; the flag is set before the gift, so a
 * repeated request is refused.
 */
#include "server/Replies.h"

#include "app/BusinessType.h"

namespace sandbox {

namespace {

constexpr auto invitation = "taoyuan"; // the only valid code

void redeemInvitation(Call& call)
{
    require(call.info["invitationCode"] == invitation, "没有这个邀请码");
    require(!call.lord["server.wasInvited"], "主公已经用过邀请码了");
    call.lord.set("server.wasInvited", true);
    call.say("邀请码有效，获得" + call.lord.give({ .ingots = 50 }));
}

const Replies mainuibtn { { { game::BusinessType::UseActivationCode, &redeemInvitation } } };

}

}
