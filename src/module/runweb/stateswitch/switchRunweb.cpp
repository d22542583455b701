/*
 * Decides by whole host names whether a page may trigger acts.
 */
#include "switchRunweb.h"

#include "app/ConstInfo.h"
#include "runtime/net/WebAddress.h"
#include "services/FileManager.h"

namespace game {

namespace {

std::string ownPages()
{
    // The final slash keeps a sibling folder whose name merely begins alike from matching.
    return "file://" + FileManager::getInstance().GetFilePath(FileItem::applicationDirectory) + '/';
}

}

void switchRunweb::trust(const std::string& address) { trustedHosts.insert(hostOf(address)); }

bool switchRunweb::isTrusted(const std::string& address) const
{
    const auto host = hostOf(address);
    // Addresses without a host must lie in the app's own folder, and ".." could lead out of it.
    if (host.empty())
        return address.starts_with(ownPages()) && address.find("..") == address.npos;
    return host == hostOf(ConstInfo::getInstance().head) || trustedHosts.contains(host);
}

}
