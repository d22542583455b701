#pragma once

#include "app/CProxy.h"

namespace game {

/** The requests of the market of released generals. */
class ProxyNecromancy final : public CProxy {
public:
    void LoadRandUser(int num);
    /** Only the list that was asked for last is told. */
    void GetUserBackData(const std::string& uid);
    void KillGen(const std::string& gid);
    void BuyGen(const std::string& gid, const std::string& uid, int getAll, int keepPoss, int free);
    void LockGen(const std::string& gid, int type);

private:
    void ask(int type, const Value& info, const Reply& onReply);
    void onPlayers(const Value& reply);
    void onGenerals(int serial, const Value& reply);
    void onKilled(const Value& reply);
    void onBought(const Value& reply);

    int listsAsked = 0;
};

}
