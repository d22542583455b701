#pragma once

#include "app/CProxy.h"

namespace game {

/** Sends the requests of the market of released generals. */
class ProxyNecromancy final : public CProxy {
public:
    void LoadRandUser(int num);
    /** Fetches a lord's released generals. Only those of the lord who was asked for last are posted. */
    void GetUserBackData(const std::string& uid);
    void KillGen(const std::string& gid);
    void BuyGen(const std::string& gid, const std::string& uid, int getAll, int keepPoss, int free);
    void LockGen(const std::string& gid, int type);

private:
    void ask(int type, const Value& info, const Reply& onReply);
    void onPlayers(const Value& reply);
    void onGenerals(const std::string& uid, const Value& reply);
    void onKilled(const Value& reply);
    void onBought(const Value& reply);

    std::string wantedLord;
};

}
