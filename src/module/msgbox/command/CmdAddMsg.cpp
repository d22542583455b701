/*
 * Hands a MsgItem from the notice to the message proxy, or empties the proxy's queues when the
 * notice's type is "clear"; anything else is ignored.
 */
#include "CmdAddMsg.h"

#include "app/ModuleName.h"
#include "module/msgbox/constInfo/MsgboxNames.h"
#include "module/msgbox/proxy/ProxyMsg.h"

namespace game {

void CmdAddMsg::execute(const NoticeEvent& notice)
{
    const auto messages = GetProxy<ProxyMsg>(ModuleName::msgbox, MsgboxProxyName::msgProxy);
    if (!messages)
        return;
    if (auto* item = notice.body.as<MsgItem>())
        messages->addMsg(Ref<MsgItem>(item));
    else if (notice.body["type"] == "clear")
        messages->CleanAllMsg();
}

}
