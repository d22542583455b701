/*
 * Carries out the codex's orders by the body's `type`: one hides the screen, the other passes the
 * general's id to the proxy; other types do nothing.
 */
#include "CmdCollectgen.h"

#include "app/View.h"
#include "module/collectgen/constInfo/CollectgenNames.h"
#include "module/collectgen/proxy/ProxyCollectgen.h"

namespace game {

void CmdCollectgen::execute(const NoticeEvent& notice)
{
    const auto& body = notice.body;
    if (body["type"] == CollectgenEventType::Close)
        view.hideUi(moduleName);
    else if (body["type"] == CollectgenEventType::Collect)
        GetProxy<ProxyCollectgen>(moduleName, CollectgenProxyName::Collectgen)
            ->Collectgen(body["gid"].otherwise("").toText());
}

}
