#pragma once

#include "app/CUi.h"
#include "module/shop/rules/ShopGoods.h"
#include "runtime/core/App.h"
#include "runtime/display/Bitmap.h"
#include "services/BaseCfg.h"

namespace game {

class Bag;
class SelectableTab;
class ShopCanvas;
class ShopCounter;
class ShopDetail;

/** The goods on sale and the player's own props: tabs, a grid, and the chosen prop beside it. */
class Shop final : public CUi {
public:
    static Shop& getInstance() { return single<Shop>(); }

    Shop();
    ~Shop() override;

    void init() override;
    void release() override;
    /** Drops the goods on sale, so that the next opening fetches them again. */
    void sleep() override;
    void wakeup() override;
    /** Shows the page and tab that `switchShop` selects. */
    void refresh() override;

private:
    void drawBack();
    void buildTabs();
    void buildGrid();
    void listen();

    void onTables(const Value& tables);
    void onLoadUserInfoComplete(const Value& nodes);
    void onCopleteLoadShopSaleProps(const NoticeEvent& notice);
    void dataChange(const NoticeData& change);
    void dropSoldOut(const Value& propKey);
    void onBuynormalpropresult(const NoticeEvent& notice);

    void refreshUI();
    void RefreshButTeb();
    void drawPurse();
    void showIngotTip(bool shows);

    void onClickTabModuleType(int page);
    void onClickTabPropType(int tab);
    void onSelectprop(const NoticeEvent& notice);
    void onRefreshSelectProp(const StructPropData& prop);
    void onAction(std::size_t index);
    void showHelp();
    void orderShop(const char* logicName);

    OnlyOne<Shop> onlyOne { BaseCfg::SINGLETON_MSG };
    ShopGoods goods;
    Ref<ShopCanvas> canvas;
    Ref<ShopDetail> detail;
    Ref<ShopCounter> counter;
    Ref<Bag> grid;
    Ref<Bitmap> ingotTip;
    std::vector<Ref<SelectableTab>> pageTabs, typeTabs;
};

}
