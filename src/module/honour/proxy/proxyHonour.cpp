/*
 * Sends honour requests and directs each reply by its usetype. Replies other than claims go out
 * whole as notices, so a listener unwraps "returndata" itself. A claim's data goes to UpData under
 * "4.honors", the path that CHonour watches.
 */
#include "proxyHonour.h"

#include "app/BusinessType.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/honour/constInfo/HonourNames.h"
#include "module/shell/lookUps.h"
#include "module/shell/proxy/ProxyUser.h"

namespace game {

void proxyHonour::GetHonourData(int usetype, const std::string& honorNum)
{
    if (usetype < HonourUse::list || usetype > HonourUse::status)
        return;
    send(BusinessType::honour, record({ { "usetype", usetype }, { "honorNum", honorNum } }),
        { .progress = true,
            .before = handler(this, &proxyHonour::takeAnswer, usetype),
            .quiet = usetype != HonourUse::claim });
}

void proxyHonour::takeAnswer(int usetype, const Value& reply)
{
    if (!reply["returndata"])
        return;
    // Only a claim is checked with isOk; a failed one changes no user data here.
    if (usetype != HonourUse::claim)
        SetNotice(moduleName, usetype == HonourUse::list ? HonourCommandName::DataBack : HonourCommandName::DetailInfo,
            reply);
    else if (isOk(reply))
        GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData)
            ->UpData(ownUid(), reply["returndata"], "4.honors");
}

}
