/*
 * Sends the module's requests to the server and passes the replies on. The attempts and the guild
 * ranking go out unchanged as notices for the screen, while the world boss answer is posted as a
 * new order to the module's command. Requests share one helper, which adds the failure handler and
 * tells it whether a progress display has to be hidden.
 */
#include "ProxyChallenge.h"

#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "module/challengeActive/constInfo/ChallengeNames.h"
#include "words/words.h"

namespace game {

void ProxyChallenge::checkWorldBoss(const Value& activityId, const Value& serial)
{
    ShowLoadingTip();
    ask(BusinessType::challenge_worldBoss, record({ { "wid", activityId } }),
        handler(this, &ProxyChallenge::onWorldBoss, serial), true);
}

void ProxyChallenge::onWorldBoss(const Value& serial, const Value& reply)
{
    HideLoadingTip();
    // `start` is 2 here, whereas the screen's own orders carry 1, which tells the answer from a
    // new request.
    if (const auto answer = reply["returndata"])
        postOrder(ChallengeEventType::challengeCmd, ChallengeEventType::beginChallenge_worldboss,
            record({ { "start", 2 }, { "result", answer["ok"].toInt() }, { "serial", serial } }));
}

void ProxyChallenge::groupMatch()
{
    ask(BusinessType::group_rank, record(),
        handler(this, &ProxyChallenge::passOn, ChallengeEventType::checkGroupMatch));
}

void ProxyChallenge::loadData()
{
    ask(BusinessType::GETINFO_USER, record({ { "p", list({ "8|actWarRecord" }) }, { "uid", ownUid() } }),
        handler(this, &ProxyChallenge::passOn, ChallengeEventType::getData8));
}

void ProxyChallenge::ask(int type, const Value& info, const Reply& onReply, bool showProgress)
{
    ServerInterface(type, info, onReply, handler(this, &ProxyChallenge::onLost, showProgress), showProgress);
}

void ProxyChallenge::onLost(bool hadProgress)
{
    if (hadProgress) {
        HidePct();
        HideLoadingTip();
    }
    AddMsg(LanguageInfo::text("challenge_lost_msg"));
}

}
