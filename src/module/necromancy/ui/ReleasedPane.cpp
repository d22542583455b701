/*
 * Shows one released general over the covered stage and offers the orders that are possible for
 * him. The constructor draws everything once: the head, then the lines of attributes, then the
 * buttons, whose choice depends on whose general he is, whether he is locked and whether he can be
 * had for free. A tapped button hands its order type to give, and a tap outside the panel calls
 * the handler that closes the pane.
 */
#include "ReleasedPane.h"

#include "app/LanguageInfo.h"
#include "module/necromancy/constInfo/NecromancyNames.h"
#include "module/shell/lookUps.h"
#include "services/CalculateColor.h"
#include "services/Utilities.h"
#include "toolkit/MainFont.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/StageCover.h"
#include "toolkit/buttonAt.h"
#include "words/figures.h"

namespace game {

namespace {

// Measured from the frame's offset, which the constructor adds.
constexpr Rectangle paneArea { 110, 80, 740, 480 };
constexpr double linesLeft = 365, lineWidth = 340, labelWidth = 100, buttonsTop = 408;

}

ReleasedPane::ReleasedPane(const ReleasedGeneral& released, const Order& onOrder, const Handler<>& onTappedBeside)
    : released(released)
    , onOrder(onOrder)
    , onTappedBeside(onTappedBeside)
    , panel(make<TapCanvas>(Point { paneArea.width, paneArea.height }))
{
    const auto shift = ScreenFrame::offset();
    add(stageCover());
    add(placed(panel, { shift.x + paneArea.x, shift.y + paneArea.y }));
    // The handler is set on the whole pane, not on the panel, so that taps on the cover arrive
    // too; onTapped sorts them by position.
    onTap.add(handler(this, &ReleasedPane::onTapped));
    panel->paintArt("CPublic_bk_black", { 0, 0, paneArea.width, paneArea.height });

    head->noNeedWeapon = true;
    head->init();
    head->HideHelpButton();
    // The head is for display here, so neither it nor its children react to taps.
    head->mouseEnabled = head->mouseChildren = false;
    head->Refresh(released.general, released.row);
    panel->add(placed(head, { 45, 27 }));
    paintLines();
    RefreshButtons();
}

void ReleasedPane::paintLines()
{
    const auto text = [](const char* key) { return LanguageInfo::text(key); };
    const auto detail = [](const std::string& value) {
        return LanguageInfo::text("necromancy_gensDetail", { { "@name", value } });
    };
    const auto figure = [&](int index) { return released.figures[index] + '/' + released.mostFigures[index]; };
    const int life = released.general["life"].toInt(), maxLife = released.general["maxLife"].toInt();
    // The multiplication must come before the whole-number division. A released general has a life
    // of 1 of 99, so 144 * 1 / 99 gives 1, while 1 / 99 alone would give 0 at once. The division
    // relies on the maximum that ReleasedGeneral sets.
    const auto lifeColor = getRGBStr(CalculateColor::wheelColor(144 * life / maxLife));
    // A count equal to the limit still passes as strong.
    const bool isStrong = released.general["bearestTimes"].toInt() <= pubinfo()["maxBearestTimes"].toInt();
    const std::pair<const char*, std::string> lines[] {
        { "genDetailgongji", figure(0) },
        { "genDetailfangyu", figure(1) },
        { "genDetailsudu", figure(2) },
        { "gendetail_zhanli", released.zhanli + '/' + withDecimals(released.maxzhanli, 1) },
        { "genDetailtili",
            mainMarkup(
                mainMarkup(std::to_string(life), 24, lifeColor) + '/' + std::to_string(maxLife), 24, "#ffffff") },
        { "genDetails_hunpo", detail(text(isStrong ? "genDetails_hunpo_strong" : "genDetails_hunpo_weak")) },
        { "necromancy_buyCost", detail(Cost::text(released.price())) },
    };

    // The heading is at 36 and the seven lines follow at steps of 44, so the last one starts at
    // 344 and ends at 382, above the buttons at 408.
    double top = 36;
    panel->paintArt("C_TextFieldBack4", { linesLeft, top, lineWidth, 38 });
    panel->paintText(LanguageInfo::text("gendetails_awakenTip", { { "@str", released.awakenCN.name } }),
        mainFormat(20, 0xFFFF00), { linesLeft + 8, top, 0, 38 });
    panel->paintText(text("gendetails_pointlimit"), mainFormat(20), { linesLeft + 175, top, lineWidth - 175, 38 });
    for (const auto& [label, value] : lines) {
        top += 44;
        panel->paintArt("C_CountDownBack", { linesLeft, top, lineWidth, 38 });
        // The label's background is painted while the arguments are evaluated, and thus before the
        // text that lies on it. Its area is also the area of the text.
        panel->paintText(
            text(label), mainFormat(24), panel->paintArt("C_TextFieldBack4", { linesLeft, top, labelWidth, 38 }));
        panel->paintText(value, mainFormat(24), { linesLeft + labelWidth, top, lineWidth - labelWidth, 38 });
    }
}

void ReleasedPane::RefreshButtons()
{
    const auto addButton = [&](const char* label, const std::string& type, double left) {
        const auto made
            = buttonAt(LanguageInfo::text(label), { left, buttonsTop }, handler(this, &ReleasedPane::give, type));
        made->name = type;
        panel->add(made);
        return made;
    };
    // Either the free or the paid purchase is offered, not both.
    const auto buy = released.IsCanFreeBuy()
        ? addButton("necromancy_buyGensButtonFree", NecromancyEventType::buyGensFree, 0)
        : addButton("necromancy_buyGensButton", NecromancyEventType::buyGens, 0);
    // The width depends on the label, so the button is made at 0 and then aligned to the right: a
    // width of 120 puts it at 740 - 35 - 120 = 585. The button for killing goes 15 to the left of
    // it.
    buy->x = paneArea.width - 35 - buy->width();
    if (released.isOwn()) {
        const auto kill = addButton("necromancy_killButton", NecromancyEventType::killGens, 0);
        kill->x = buy->x - 15 - kill->width();
    }
    // The end of the lock takes the place of the button for locking, so a locked general can't be
    // locked again from here. The buttons for buying and killing don't depend on the lock.
    if (released.isLocked()) {
        // The lock's end is stored in seconds, and the format takes milliseconds.
        const auto end = BaseFun::GetDatebyFormat(released.general["lockEndTime"].toNumber() * 1000);
        panel->paintText("<p align='center'>"
                + mainMarkup(LanguageInfo::text("necromancy_lockedUntil", { { "@end", end } }), 24, "#ff0000") + "</p>",
            {}, { 35, buttonsTop - 14, 320, 0 });
    } else if (released.isOwn()) {
        addButton("necromancy_lockMyGens", NecromancyEventType::lockGen, 140);
    }
}

void ReleasedPane::onTapped(TouchEvent& touch)
{
    // The position is converted to the panel's own coordinates, so the frame's offset needs no
    // attention here. The edge belongs to the panel: an x of 740 keeps the pane open, 741 closes
    // it.
    const auto [x, y] = panel->toLocal(touch.stage);
    if (x < 0 || y < 0 || x > paneArea.width || y > paneArea.height)
        onTappedBeside();
}

}
