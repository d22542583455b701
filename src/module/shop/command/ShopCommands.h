#pragma once

#include "app/CCommand.h"

namespace game {

class IProxyRMBBuy;

/** Fetches the goods on sale, closes the shop, or opens it on the tab of ingot goods. */
class CmdShopNormal final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void loadSaleList();
    void close();
    void showIngotGoods();
};

/** Buys a prop, from the game server or with real money. */
class CmdShopBuy final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void shopBuy(const Value& first, const Value& data);
    IProxyRMBBuy& realMoney();
};

/** Sells and uses the player's own props. */
class CmdMyPropsNormal final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
