/*
 * Sends sales and uses of the player's props with a stack's key and a count, and asks for the
 * goods on sale. That last reply is passed on as a shop notice, so the requester waits for the
 * notice, not the call.
 */
#include "ProxyPropsHandle.h"

#include "app/BusinessType.h"
#include "module/shop/constInfo/ShopNames.h"

namespace game {

void ProxyPropsHandle::saleProp(const std::string& propsid, int num)
{
    sendForStack(BusinessType::Sale_Props, propsid, num);
}
void ProxyPropsHandle::useProp(const std::string& propsid, int num)
{
    sendForStack(BusinessType::Use_Tool, propsid, num);
}

void ProxyPropsHandle::sendForStack(int type, const std::string& stack, int count)
{
    send(type, record({ { "propsid", stack }, { "num", count } }));
}

void ProxyPropsHandle::loadShopSaleItems()
{
    send(BusinessType::ShopSaleProps, record(),
        { .handOn = Sending::HandOn::nothing, .onOk = handler(this, &ProxyPropsHandle::onSaleList), .quiet = true });
}

void ProxyPropsHandle::onSaleList(const Value& reply)
{
    SetNotice(moduleName, ETShop::LoadShopSalePropsEnd, reply["returndata"]);
}

}
