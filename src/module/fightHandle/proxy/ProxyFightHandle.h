#pragma once

#include "app/CProxy.h"

namespace game {

/** Asks the game server whether an attack is allowed, and posts the result to the wizard. */
class ProxyFightHandle final : public CProxy {
public:
    void checkIsCanFight(
        const std::string& target, const Value& generals, const std::string& owner, const std::string& activity = "");

private:
    void onReply(const std::string& attack, const Value& reply)
    {
        postResult(attack, reply["returndata"]["canWar"] == 1);
    }
    void postResult(const std::string& attack, bool isAllowed);

    std::string latestAttack; // the parameters of the last check, as JSON
};

}
