#include "server/Replies.h"
#include "server/Updates.h"

#include "app/BusinessType.h"

namespace sandbox {

namespace {

constexpr auto invitation = "taoyuan"; // the one code that there is
constexpr int reward = 50; // ingots

Value redeemInvitation(World& world, const Question& question)
{
    if (question.info["invitationCode"] != invitation)
        return record({ { "msg", "err" }, { "act", list({ "msg|没有这个邀请码" }) } });
    const auto player = world.player(question.uid);
    Updates updates(player);
    updates.set("0", "userMoney", player["0"]["userMoney"].toInt() + reward);
    return record(
        { { "update", updates.list }, { "act", list({ "msg|邀请码有效，获得元宝" + std::to_string(reward) }) } });
}

const Replies replies({ { game::BusinessType::UseActivationCode, redeemInvitation } });

}

}
