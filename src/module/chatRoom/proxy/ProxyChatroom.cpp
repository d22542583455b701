#include "ProxyChatroom.h"

#include "app/BusinessType.h"

namespace game {

void ProxyChatroom::AddAttention(const std::string& uid, int mode)
{
    ShowLoadingTip();
    ServerInterface(BusinessType::AddAttention, record({ { "uid", uid }, { "act", mode } }),
        handler(this, &ProxyChatroom::onReply), handler(this, &ProxyChatroom::onFailure));
}

void ProxyChatroom::onReply(const Value& reply)
{
    HideLoadingTip();
    ReturnUpData(reply["update"]);
    ReturnAct(reply["act"]);
}

}
