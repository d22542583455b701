/*
 * Turns the player's arena actions into server requests and hands the answers on. The public
 * methods build a record and pass it, directly or through fight, to ask, which attaches the
 * failure handling and sends it. The reply handlers then publish notices for the screen or post an
 * order to the arena's command. A fight's reply can also start a new load of the opponents.
 */
#include "ProxyArena.h"

#include "app/BusinessType.h"
#include "module/arena/constInfo/ArenaNames.h"
#include "runtime/core/Log.h"
#include "words/words.h"

namespace game {

// The type is bound into the failure handler, so that one onFailure serves every request. Both
// quiet and onFailure are overwritten here, whatever the caller has put into them.
void ProxyArena::ask(int type, const Value& info, Sending how)
{
    how.quiet = type == BusinessType::Arena_myrank || type == BusinessType::Arena_rank;
    how.onFailure = handler(this, &ProxyArena::onFailure, type);
    send(type, info, how);
}

void ProxyArena::onFailure(int type)
{
    logLine("no answer to the arena's request " + std::to_string(type));
    // The notice carries no body, which lets the page tell a failed load from the empty list that
    // onOpponents sends.
    if (type == BusinessType::Arena_myrank) // the former opponents may stand elsewhere now
        SetNotice(moduleName, ETArena::loadeMyrankOK);
    if (type == BusinessType::Arena_fight || type == BusinessType::Arena_buyfighttime)
        ReturnAct(list({ "gotoWar" })); // the server may have begun the fight
}

void ProxyArena::LoadMyrankData()
{
    ask(BusinessType::Arena_myrank, record(), { .tip = true, .onReply = handler(this, &ProxyArena::onOpponents) });
}

void ProxyArena::onOpponents(const Value& reply)
{
    if (isWaitingFor(BusinessType::Arena_setmygens)) // this reply has hidden the tip of that order, too
        ShowLoadingTip();
    // A missing list is sent as an empty one; otherwise the page would report a loading error
    // instead of having no opponents.
    if (isOk(reply))
        SetNotice(moduleName, ETArena::loadeMyrankOK, reply["returndata"].otherwise(list()));
    if (reply["openjjc"])
        SetNotice(moduleName, ETArena::openJJC, reply["openjjc"]);
}

void ProxyArena::GetRankList()
{
    ask(BusinessType::Arena_rank, record({ { "num", ArenaConstInfo::herolistMaxnum } }),
        { .tip = true, .handOn = Sending::HandOn::nothing, .onOk = handler(this, &ProxyArena::onRankList) });
}

void ProxyArena::onRankList(const Value& reply)
{
    postOrder(ArenaCommandName, ETArena::checkListOK, record({ { "data", reply["returndata"] }, { "start", 1 } }));
}

void ProxyArena::SetMyGens(const Value& slots)
{
    ask(BusinessType::Arena_setmygens, record({ { "gens", slots } }), // the next order needs the new team
        { .tip = true, .onReply = handler(this, &ProxyArena::onTeamReply) });
}

void ProxyArena::DespiseOthers(const std::string& target)
{
    ask(BusinessType::Arena_despise, record({ { "uid", target } }),
        { .onReply = handler(this, &ProxyArena::onTeamReply) });
}

// Serves both the team and the despise request. arena::onTeamSet looks into the data for a new
// team and for the wish to reload the opponents.
void ProxyArena::onTeamReply(const Value& reply)
{
    if (reply["returndata"])
        SetNotice(moduleName, ETArena::setmyGensOK, reply["returndata"]);
}

void ProxyArena::RemoveFailTime() { ask(BusinessType::Arena_removefail, record()); }

void ProxyArena::GetReward() { ask(BusinessType::Arena_getreward, record()); }

void ProxyArena::BuyFightNum(const std::string& opponent, int rank)
{
    fight(BusinessType::Arena_buyfighttime, opponent, rank);
}

void ProxyArena::FightUser(const std::string& opponent, int rank) { fight(BusinessType::Arena_fight, opponent, rank); }

void ProxyArena::fight(int type, const std::string& opponent, int rank)
{
    ask(type, record({ { "ontherUid", opponent }, { "targetRank", rank }, { "newVer", 1 } }),
        { .handOn = Sending::HandOn::nothing, .onReply = handler(this, &ProxyArena::onFightReply) });
}

void ProxyArena::onFightReply(const Value& reply)
{
    // An error ends the handling: the opponents are not reloaded, and the reply is not taken over
    // below.
    if (isSet(reply["error"]))
        return AddMsg(reply["error"].toText());
    if (isSet(reply["returndata"]["refresh"]))
        LoadMyrankData();
    // Fights are sent with HandOn::nothing, so the reply has to be passed on here.
    takeReply(reply);
}

}
