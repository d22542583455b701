/*
 * Enters the shop's window, commands and proxies in the application's class table under dotted
 * names that follow their folders; the window goes in through `addSingle`, the others through
 * `add`.
 */
#include "command/ShopCommands.h"
#include "proxy/ProxyPropsHandle.h"
#include "proxy/ProxyShopBuy.h"
#include "ui/Shop.h"

namespace game::classesOf {

void shop()
{
    auto& classes = app().classes;
    classes.addSingle<Shop>("module.shop.ui.Shop");
    classes.add<CmdShopNormal>("module.shop.command.CmdShopNormal");
    classes.add<CmdShopBuy>("module.shop.command.CmdShopBuy");
    classes.add<CmdMyPropsNormal>("module.shop.command.CmdMyPropsNormal");
    classes.add<ProxyShopBuy>("module.shop.proxy.ProxyShopBuy");
    classes.add<ProxyPropsHandle>("module.shop.proxy.ProxyPropsHandle");
}

}
