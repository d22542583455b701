/*
 * Sends a purchase to the game server and keeps the guides informed: `neting` is 1 from just
 * before the request until a reply or failure sets it back to 0. The reply's updates then go out
 * as one notice.
 */
#include "ProxyShopBuy.h"

#include "app/BusinessType.h"
#include "module/guides/all/constInfo/AllGuidesNames.h"
#include "module/shop/constInfo/ShopNames.h"
#include "services/Split.h"

namespace game {

void ProxyShopBuy::buyPropsByIngot(
    const std::string& propsid, int num, int saleProp, int isPromo, int effectiveWay, int salesPromotion)
{
    notifyGuides(1);
    send(BusinessType::Buy_Props,
        record({ { "propsid", propsid }, { "num", num }, { "saleProp", saleProp }, { "isPromo", isPromo },
            { "effectiveWay", effectiveWay }, { "salesPromotion", salesPromotion } }),
        { .tip = true,
            .progress = true,
            .onReply = handler(this, &ProxyShopBuy::onReply),
            .onFailure = handler(this, &ProxyShopBuy::notifyGuides, 0) });
}

void ProxyShopBuy::onReply(const Value& reply)
{
    notifyGuides(0);
    std::vector<std::string> updates;
    for (const auto& update : reply["update"].items())
        updates.push_back(update.toText());
    // The shop searches this joined text for "3|specials" to learn whether the player's record of
    // offers has changed, so the updates must stay readable in it.
    SetNotice(moduleName, ETShop::BuyNormalPropResult, BaseFun::join(updates, "@"));
}

void ProxyShopBuy::notifyGuides(int neting)
{
    NotifierModuleData({ .logicName = ETAllGuidesModuleData::ModifyModuleData,
        .moduleName = moduleName,
        .moduleData = record({ { "neting", neting } }) });
}

}
