#pragma once

namespace game {

/** The orders of the shop's commands, and the notices with their results. */
namespace ETShop {
constexpr auto Close = "close";
constexpr auto LoadShopSalePropsStart = "loadshopsalepropsstart";
constexpr auto LoadShopSalePropsEnd = "loadshopsalepropsend"; // the numbers of the props on sale
constexpr auto ShopBuy = "shopbuy";
constexpr auto RestoreTrans = "restoretransactions";
constexpr auto RestoreVerify = "restoreverification";
constexpr auto PropSale = "propsale";
constexpr auto PropUse = "propuse";
constexpr auto BuyNormalPropResult = "buynormalpropresult"; // the reply's updates, joined by "@"
constexpr auto shopGetUsermoney = "shopGetUsermoney";
}

namespace ShopCommandType {
constexpr auto CmdShopNormal = "cmdshopnormal";
constexpr auto CmdShopBuy = "cmdshopbuy";
constexpr auto CmdMyPropsNormal = "cmdmypropsnormal";
}

namespace ShopProxyName {
constexpr auto ProxyLogicShopNormal = "proxylogicshopnormal";
constexpr auto ProxyLogicShopBuy = "proxylogicshopbuy";
constexpr auto ProxyLogicMyPropsNormal = "proxylogicmypropsnormal";
constexpr auto ProxyPropsHandle = "proxypropshandle";
constexpr auto ProxyShopBuy = "proxyshopbuy";
constexpr auto ProxyShopRMBBuy = "proxyshoprmbbuy";
}

}
