#include "ProxyExample.h"

#include "app/BusinessType.h"

namespace game {

void ProxyExample::NetTest()
{
    send(BusinessType::GET_CITY_TIME, record({ { "key", "value" } }),
        { .unreadableText = "通信成功但是返回数据不正常", .lostText = "通信失败" });
}

}
