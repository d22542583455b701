/*
 * Carries out the screen's notices: "up" passes the set and the means of payment to the proxy,
 * "return" hides the screen, other names do nothing.
 */
#include "CmdHeroCollect.h"

#include "app/View.h"
#include "module/heroCollect/constInfo/HeroCollectNames.h"
#include "module/heroCollect/proxy/ProxyHeroCollect.h"

namespace game {

void CmdHeroCollect::execute(const NoticeEvent& notice)
{
    const auto& body = notice.body;
    if (body["name"] == "up")
        GetProxy<ProxyHeroCollect>(moduleName, HeroCollectProxyType::heroCollect)
            ->upCollect(body["gSerial"].toText(), body["mode"].toInt());
    else if (body["name"] == "return")
        view.hideUi(moduleName);
}

}
