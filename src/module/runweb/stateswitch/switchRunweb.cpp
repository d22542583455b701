#include "switchRunweb.h"

#include "app/ConstInfo.h"
#include "runtime/net/WebAddress.h"
#include "services/FileManager.h"

namespace game {

namespace {

/** The host with scheme and port; empty unless the address is a plain web address. */
std::string hostOf(const std::string& address)
{
    if (!rt::isWebAddress(address))
        return "";
    const auto host = address.substr(0, address.find_first_of("/?#", address.find("://") + 3));
    return host.find_first_of("@\\") == host.npos ? host : "";
}

std::string ownPages()
{
    return "file://" + FileManager::getInstance().GetFilePath(FileItem::applicationDirectory) + '/';
}

}

void switchRunweb::trust(const std::string& address) { trustedHosts.insert(hostOf(address)); }

bool switchRunweb::isTrusted(const std::string& address) const
{
    const auto host = hostOf(address);
    if (host.empty())
        return address.starts_with(ownPages()) && address.find("..") == address.npos;
    return host == hostOf(ConstInfo::getInstance().head) || trustedHosts.contains(host);
}

}
