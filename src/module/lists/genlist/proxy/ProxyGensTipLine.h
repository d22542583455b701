#pragma once

#include "app/CProxy.h"

#include <map>

namespace game {

/** Holds what the server says about single generals, until the list shows it on their rows. */
class ProxyGensTipLine final : public CProxy {
public:
    /** Kept only for the player's own generals ("-1"), and only while the list shows. */
    void pushMsg(const std::string& uid, const std::string& gid, const std::string& tip);
    /** Takes the newest one out. */
    std::optional<std::string> getOneMsg(const std::string& gid);
    bool isMsg(const std::string& gid) const;
    void clearMsg() { tips.clear(); }
    void dispose() { }

private:
    std::map<std::string, std::vector<std::string>> tips; // by the general's key, the oldest first
};

}
