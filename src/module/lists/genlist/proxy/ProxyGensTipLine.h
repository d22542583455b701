#pragma once

#include "app/CProxy.h"

#include <map>

namespace game {

/** Holds the server's messages about individual generals until the list shows them on their rows. */
class ProxyGensTipLine final : public CProxy {
public:
    /** Stores the message only for the player's own generals (uid "-1"), and only while the list is shown. */
    void pushMsg(const std::string& uid, const std::string& gid, const std::string& tip);
    /** Removes and returns the newest message. */
    std::optional<std::string> getOneMsg(const std::string& gid);
    bool isMsg(const std::string& gid) const;
    void clearMsg() { tips.clear(); }
    void dispose() { }

private:
    std::map<std::string, std::vector<std::string>> tips; // by the general's key, the oldest first
};

}
