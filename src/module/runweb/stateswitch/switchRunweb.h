#pragma once

#include "game.h"
#include "runtime/core/App.h"

#include <set>

namespace game {

/** The page that the web view shows next, and the hosts whose pages may trigger acts. */
class switchRunweb final : public Object {
public:
    static switchRunweb& getInstance() { return single<switchRunweb>(); }

    std::string url;

    /** Trusts the host of this address. Call it for addresses that come from the game server. */
    void trust(const std::string& address);
    /** True for pages of the game server, of the app itself and of trusted hosts. */
    bool isTrusted(const std::string& address) const;

private:
    std::set<std::string> trustedHosts;
};

}
