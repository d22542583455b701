#pragma once

#include "Accordion.h"
#include "ZhuanPan.h"
#include "module/drawLottery/rules/lotteryRules.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/ValueBand.h"

namespace game {

/** One element of a list of texts in the language table. */
std::string lotteryText(const char* key, int index);

/** The content of one tab of the lottery, laid out in 960 x 640. */
class LotteryPage : public TapCanvas {
public:
    virtual void show(const lotteryRules::ChouInfo& info) = 0;

protected:
    LotteryPage();
    /** Paints a label and a value's background, and returns the band for the value. */
    Ref<ValueBand> addInfoRow(const char* labelKey, Point at);
};

/** The wheel, the price of a draw, and the draw buttons. */
class WheelPage final : public LotteryPage {
public:
    explicit WheelPage(const Value& chou9CostArr);
    void show(const lotteryRules::ChouInfo& info) override;

    const Ref<ZhuanPan> wheel = make<ZhuanPan>();
    Signal<const char*> onDraw; // with the order
    TouchSignal& onRecordTap() { return recordButton->onTap; }

private:
    void paintNineDrawBox(const Value& costs);
    void addDrawButton(int kind, const char* order, double top);
    void draw(const char* order) { onDraw(order); }

    Ref<ValueBand> vipLevel;
    Ref<ValueBand> jifen;
    Ref<ValueBand> cost;
    Ref<DisplayObject> recordButton;
};

/** The player's points, and three sections of items to exchange them for. */
class PointsPage final : public LotteryPage {
public:
    explicit PointsPage(const lotteryRules::ExchangeLists& lists);
    void show(const lotteryRules::ChouInfo& info) override { jifen->setText(info.jifen.toText()); }

    Signal<const Value&> onExchange; // with the item

private:
    void onClickAccordion();
    void moveAccordion();
    void duihuanHandler(int section);

    const lotteryRules::ExchangeLists duihuanInfoArr;
    const Ref<Accordion> accordion;
    Ref<ValueBand> jifen;
};

}
