#pragma once

#include "app/CCommand.h"

namespace game {

class IProxyRMBBuy;

/** Fetches what is on sale, and closes the shop or turns it to the ingots. */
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
