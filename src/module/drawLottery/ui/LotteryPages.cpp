/*
 * Builds the two pages of the lottery: the wheel with its draw buttons and prices, and the
 * sections in which points are exchanged. Backgrounds and fixed texts are painted on the page's
 * own canvas, while changing values get bands that `show` fills. The pages send nothing to the
 * server themselves: they report taps through `onDraw` and `onExchange`, and the screen decides
 * what follows.
 */
#include "LotteryPages.h"

#include "Content.h"
#include "app/LanguageInfo.h"
#include "module/drawLottery/constInfo/ETDrawLottery.h"
#include "toolkit/MainFont.h"
#include "toolkit/button.h"
#include "toolkit/placed.h"

namespace game {

namespace {

constexpr std::uint32_t lotteryGold = 0xFFE060;
constexpr double infoLeft = 50, labelWidth = 170, valueWidth = 190;
constexpr Point sectionsSize { 870, 460 };
constexpr double sectionsLow = 240, sectionsHigh = 150;

}

std::string lotteryText(const char* key, int index) { return LanguageInfo::getInstance().info[key][index].toText(); }

LotteryPage::LotteryPage()
    : TapCanvas(ConstInfo::buildSize)
{
    mouseEnabled = false; // the page's corner covers the back button
}

Ref<ValueBand> LotteryPage::addInfoRow(const char* labelKey, Point at)
{
    // The value starts 5 pixels right of the label: for a label at 50 it covers 225 to 415.
    const Rectangle label { at.x, at.y, labelWidth, 40 }, value { at.x + labelWidth + 5, at.y, valueWidth, 40 };
    paintArt("C_TextFieldBack4", label);
    paintText(LanguageInfo::text(labelKey), mainFormat(24), label);
    paintArt("C_CountDownBack", value);
    const auto band = make<ValueBand>(value, mainFormat(24, lotteryGold));
    add(band);
    return band;
}

WheelPage::WheelPage(const Value& chou9CostArr)
{
    vipLevel = addInfoRow("drawLottery_vipLevel", { infoLeft, 100 });
    jifen = addInfoRow("drawLottery_nowJifen", { infoLeft, 150 });
    cost = addInfoRow("drawLottery_cost", { infoLeft, 200 });
    // Lies at 50 + 170 + 25 = 245, inside the value's field of the cost row. It must be painted
    // after that row, whose background would cover it.
    paintArt("CIcon_yuanbao", { infoLeft + labelWidth + 25, 204, 32, 32 });
    addDrawButton(0, ETDrawLottery::Chou, 255);
    paintNineDrawBox(chou9CostArr);
    addDrawButton(1, ETDrawLottery::Chou9, 535);
    add(placed(wheel, { 445, 90 }));

    paintText(LanguageInfo::text("drawLottery_jilu"), mainFormat(20), { 795, 560, 0, 36 });
    recordButton = BaseFun::GetObjByClassName("CMap_showmsg");
    recordButton->name = "record";
    DisplayUtils::cover(*recordButton, { 890, 560, 36, 36 });
    add(recordButton);
}

void WheelPage::paintNineDrawBox(const Value& costs)
{
    constexpr double top = 330, left = infoLeft + 70;
    paintArt("CPublic_bk_black", { infoLeft, top, 365, 190 });
    paintArt("C_TextFieldBack5", { infoLeft + 18, top + 38, 36, 114 });
    paintLines(LanguageInfo::text("drawLottery_9lianchou"), mainFormat(24), { infoLeft + 20, top + 50 }, 34);
    paintText(LanguageInfo::text("drawLottery_zhuanshu"), mainFormat(22), { left, top + 16 });
    // The two rows start at 386 and 428. A price missing from the table leaves its label without
    // ingot and number.
    for (int row = 0; row < 2; ++row) {
        const double rowTop = top + 56 + 42 * row;
        paintText(lotteryText("drawLottery_9costs", row), mainFormat(22), { left, rowTop, 0, 40 });
        if (!costs.has(row))
            continue;
        paintArt("CIcon_yuanbao", { left + 150, rowTop + 4, 32, 32 });
        paintText(costs[row].toText(), mainFormat(24, lotteryGold), { left + 186, rowTop, 0, 40 });
    }
    paintText(LanguageInfo::text("drawLottery_erwaihuozeng"), mainFormat(18, 0xC8B896), { left, top + 145 });
}

void WheelPage::addDrawButton(int kind, const char* order, double top)
{
    const auto drawButton = make<button>();
    drawButton->setLabel(lotteryText("drawLottery_chouTypes", kind));
    // The order's name is bound here, so both buttons share one handler.
    drawButton->onTap.add(handler(this, &WheelPage::draw, order));
    // Centres the button over the 365 pixels of the box for nine draws: one 165 wide starts at 50
    // + 100 = 150.
    add(placed(drawButton, { infoLeft + half(365 - drawButton->width()), top }));
}

void WheelPage::show(const lotteryRules::ChouInfo& info)
{
    vipLevel->setText(info.vipLevel.toText());
    jifen->setText(info.jifen.toText());
    cost->setText(info.cost.toText());
}

PointsPage::PointsPage(const lotteryRules::ExchangeLists& lists)
    : duihuanInfoArr(lists)
    , accordion(placed(make<Accordion>(sectionsSize), { 45, sectionsLow }))
{
    jifen = addInfoRow("drawLottery_nowJifen", { 298, 95 });
    // The section's number links the title, the list and the handler, so the titles must keep the
    // order of `ExchangeLists`.
    for (int section = 0; section < static_cast<int>(lists.size()); ++section) {
        const auto content = make<Content>(sectionsSize.x, lists[section]);
        content->addEventListener(Content::DUIHUAN, handler(this, &PointsPage::duihuanHandler, section));
        accordion->addContent(lotteryText("drawLottery_titles", section), content);
    }
    // While all sections are folded, their contents are invisible, so the first tap can only hit a
    // header.
    accordion->onTap.add(handler(this, &PointsPage::onClickAccordion));
    add(accordion);
}

/** The first tap opens a section, so the accordion moves up to make room. */
void PointsPage::onClickAccordion()
{
    // Removed at once, because the accordion moves up only once and later taps just change the
    // section.
    accordion->onTap.remove(handler(this, &PointsPage::onClickAccordion));
    app().clock.every(40, handler(this, &PointsPage::moveAccordion));
}

void PointsPage::moveAccordion()
{
    // From 240 to 150 at 15 pixels per tick takes six ticks. The seventh stops the timer, and
    // `max` keeps the position at 150.
    if (accordion->y <= sectionsHigh)
        app().clock.stop(handler(this, &PointsPage::moveAccordion));
    accordion->y = std::max(accordion->y - 15, sectionsHigh);
}

void PointsPage::duihuanHandler(int section)
{
    // The cast holds because the constructor gives each section a `Content`; anything else would
    // throw.
    const auto& content = dynamic_cast<const Content&>(*accordion->getContentAt(section));
    // The cards were made from this same list in the same order, so the selected index finds the
    // item, including the id that the exchange needs.
    onExchange(duihuanInfoArr[section][content.selectedIndex()]);
}

}
