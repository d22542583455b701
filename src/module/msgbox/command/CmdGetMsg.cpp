/*
 * Takes a queued message or a help page from the proxy, as the order's type says, and passes it to
 * the callback that came with the order.
 */
#include "CmdGetMsg.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/msgbox/constInfo/MsgboxNames.h"
#include "module/msgbox/proxy/ProxyMsg.h"
#include "runtime/core/Log.h"

namespace game {

void CmdGetMsg::execute(const NoticeEvent& notice)
{
    const auto messages = GetProxy<ProxyMsg>(ModuleName::msgbox, MsgboxProxyName::msgProxy);
    if (!messages)
        return;
    const auto& order = notice.body;
    Ref<MsgItem> item;
    if (order["type"] == MsgItem::MSG_TYPE_NOMAL)
        item = messages->getMsg();
    else if (order["type"] == MsgItem::MSG_TYPE_AIHELP)
        item = messages->getAiHelpMsg(order["index"].toInt(), bool(order["next"]));

    // An unknown type leaves item null, and so closes the box as an empty queue does.
    if (item)
        rt::attempt([&] { order["callBackFun"](item); });
    else
        view.hideUi(ModuleName::msgbox);
}

}
