#pragma once

namespace game {

namespace MsgboxEventType {
constexpr auto AddMsg = "AddMsg"; // queues a MsgItem; { type "clear" } clears the queue
/** The screen asks for a message: { type "nomal" or "aihelp", index, next, callBackFun }. */
constexpr auto GetMsg = "GetMsg";
constexpr auto MsgBoxCallBack = "MsgBoxCallBack"; // the type of every answer
}

namespace MsgboxProxyName {
constexpr auto msgProxy = "msgProxy";
}

}
