/*
 * Keeps one stack of messages per general, pushed and popped at the back, so the newest comes out
 * first.
 */
#include "ProxyGensTipLine.h"

#include "app/ModuleName.h"
#include "app/View.h"

namespace game {

void ProxyGensTipLine::pushMsg(const std::string& uid, const std::string& gid, const std::string& tip)
{
    if (uid == "-1" && View::getInstance().isShown(ModuleName::genList))
        tips[gid].push_back(tip);
}

std::optional<std::string> ProxyGensTipLine::getOneMsg(const std::string& gid)
{
    // `back()` on an empty vector is undefined, hence the check before it.
    if (!isMsg(gid))
        return {};
    auto newest = std::move(tips[gid].back());
    tips[gid].pop_back();
    return newest;
}

bool ProxyGensTipLine::isMsg(const std::string& gid) const
{
    const auto found = tips.find(gid);
    return found != tips.end() && !found->second.empty();
}

}
