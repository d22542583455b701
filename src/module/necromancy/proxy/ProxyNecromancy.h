#pragma once

#include "app/CProxy.h"

namespace game {

/** Sends the requests of the market of released generals. */
class ProxyNecromancy final : public CProxy {
public:
    void LoadRandUser(int num);
    /** Fetches a lord's released generals. Only the reply to the latest call is posted. */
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
