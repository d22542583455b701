/*
 * Hides the honour screen on "close", and on "netdemo" asks the proxy for data, with an empty
 * honour number if the notice has none.
 */
#include "CmdHonour.h"

#include "app/View.h"
#include "module/honour/constInfo/HonourNames.h"
#include "module/honour/proxy/proxyHonour.h"

namespace game {

void CmdHonour::execute(const NoticeEvent& notice)
{
    const auto& body = notice.body;
    if (body["type"] == ETHonour::HonourClose)
        view.hideUi(moduleName);
    else if (body["type"] == ETHonour::HonourNetDemo)
        GetProxy<proxyHonour>(moduleName, HonourProxyName::ProxyHonour)
            ->GetHonourData(body["usetype"].toInt(), body["honorNum"].otherwise("").toText());
}

}
