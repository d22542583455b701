#pragma once

#include "game.h"
#include "runtime/core/App.h"

#include <set>

namespace game {

/** The page that the web view shows next, and whose pages may drive the game. */
class switchRunweb final : public Object {
public:
    static switchRunweb& getInstance() { return single<switchRunweb>(); }

    std::string url;

    /** The game server has sent the player there, so pages of that host may order acts. */
    void trust(const std::string& address);
    /** Pages of the game server, of the app itself and of trusted hosts may order acts. */
    bool isTrusted(const std::string& address) const;

private:
    std::set<std::string> trustedHosts;
};

}
