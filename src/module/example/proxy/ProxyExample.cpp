#include "ProxyExample.h"

#include "app/BusinessType.h"

namespace game {

void ProxyExample::NetTest()
{
    ServerInterface(BusinessType::GET_CITY_TIME, record({ { "key", "value" } }), handler(this, &ProxyExample::onReply),
        handler(this, &ProxyExample::onFailure));
}

void ProxyExample::onReply(const Value& reply)
{
    if (!reply) {
        AddMsg("通信成功但是返回数据不正常");
        return;
    }
    ReturnUpData(reply["update"]);
    ReturnAct(reply["act"]);
}

void ProxyExample::onFailure() { AddMsg("通信失败"); }

}
