/*
 * Asks the server for the arena's lists and actions. The public methods return no result: answers
 * arrive later at the private handlers, which pass them on. RemoveFailTime and GetReward attach no
 * reply handler of their own.
 */
#pragma once

#include "app/CProxy.h"

namespace game {

/** Sends the arena's requests. */
class ProxyArena final : public CProxy {
public:
    void LoadMyrankData();
    void GetRankList();
    void SetMyGens(const Value& slots);
    void RemoveFailTime();
    /** Buys one fight and starts it at once. */
    void BuyFightNum(const std::string& opponent, int rank);
    void FightUser(const std::string& opponent, int rank);
    void GetReward();
    void DespiseOthers(const std::string& target);

private:
    void ask(int type, const Value& info, Sending how = {});
    void fight(int type, const std::string& opponent, int rank);
    void onOpponents(const Value& reply);
    void onRankList(const Value& reply);
    void onTeamReply(const Value& reply);
    void onFightReply(const Value& reply);
    void onFailure(int type);
};

}
