/*
 * Sends the collect request and writes the returned list into the player's data under
 * `4.collects`, which the codex screen watches.
 */
#include "ProxyCollectgen.h"

#include "app/BusinessType.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/shell/lookUps.h"
#include "module/shell/proxy/ProxyUser.h"

namespace game {

void ProxyCollectgen::Collectgen(const std::string& gid)
{
    // An empty `gid` means there is nothing to collect, so no request is sent.
    if (!gid.empty())
        send(BusinessType::Collect_Gen, record({ { "gid", gid } }),
            { .progress = true, .before = handler(this, &ProxyCollectgen::LoadPhpOk) });
}

void ProxyCollectgen::LoadPhpOk(const Value& reply)
{
    if (reply["returndata"].isList())
        GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData)
            ->UpData(ownUid(), reply["returndata"], "4.collects");
}

}
