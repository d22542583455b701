#pragma once

#include "app/CProxy.h"

namespace game {

/** Asks the game server whether an attack is allowed, and posts the result to the wizard. */
class ProxyFightHandle final : public CProxy {
public:
    void checkIsCanFight(
        const std::string& target, const Value& generals, const std::string& owner, const std::string& activity = "");

private:
    void onReply(const Value& reply) { postResult(reply["returndata"]["canWar"] == 1); }
    void postResult(bool isAllowed);
};

}
