#pragma once

#include "LotteryPages.h"
#include "app/CUi.h"
#include "toolkit/ItemSelectTab.h"

namespace game {

class ProxyDrawLottery;

/** The lottery: the prize wheel on one tab, the exchange of its points on the other. */
class DrawLottery final : public CUi {
public:
    static DrawLottery& getInstance() { return single<DrawLottery>(); }

    void init() override;
    void release() override;
    void refresh() override;

private:
    void onData(const Value& all);
    void build();
    void showTab(int index);
    void onClickTabBtnArr();
    void onClickHelpBtn();
    void onClickRecordBtn(TouchEvent& event);
    void GetRecordYesterdayOKHandler(const NoticeEvent& notice);
    void order(const char* type);

    Ref<ProxyDrawLottery> proxy() const;
    void chou(const char* type);
    void duihuan(const Value& item);
    void returnOKHandler(const NoticeEvent& notice);
    void stopHandler();
    void showResult();
    void onLottery();

    OnlyOne<DrawLottery> onlyOne { "CUi Singleton already constructed!" };
    Value data; // player data and tables by path
    lotteryRules::ExchangeLists duihuanInfoArr;
    std::string recordMsg;
    std::string actType; // the order whose answer is awaited
    std::string result; // the prize, until the player has been told; he may close the screen before

    int tabSelectedIndex = 0;
    Ref<ItemSelectTab> tabs;
    Ref<ValueBand> helpCaption;
    Ref<LotteryPage> page;
    Ref<ZhuanPan> wheel; // null unless its tab is shown
};

}
