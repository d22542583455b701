/*
 * Frames the stage with a bar at its top and one at its bottom, each with a line of text, and adds
 * a return button and four corner pictures. The constructor builds all the parts; the two refresh
 * methods then compare new values with the shown ones and redraw a text through `show` if they
 * differ. A tap on the button sends an order to the main interface's module.
 */
#include "WorldTipBars.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "module/mainuibtn/stateswitch/switchMainUi.h"
#include "runtime/text/Markup.h"
#include "services/Drawing.h"
#include "toolkit/FittedText.h"
#include "toolkit/MainFont.h"
#include "toolkit/ReturnButton.h"

namespace game {

namespace {

constexpr double besideButton = 120; // the return button's room, and as much at the other end

double stageWidth() { return ConstInfo::getInstance().STAGEW; }
double stageHeight() { return ConstInfo::getInstance().STAGEH; }

/** 33.333 is written as 33.33, and 50 as it is. */
std::string percent(double number) { return Value(std::round(number * 100) / 100).toText(); }

}

WorldTipBars::WorldTipBars()
{
    // Must come first: `addCorners` reads the upper bar's height, and the texts have to lie above
    // the bars.
    addBars();
    add(tipBm);
    addReturnButton();
    addCorners();
    add(atkBm);
}

void WorldTipBars::addBars()
{
    // Both bars share this one picture.
    const auto lineBkBmd = BaseFun::pictureOf(BaseFun::GetObjByClassName("CPublic_bk_topLine"), stageWidth());
    tipBkBm->picture = atkBkBm->picture = lineBkBmd;
    atkBkBm->y = stageHeight() - lineBkBmd->height;
    add(tipBkBm);
    add(atkBkBm);
}

void WorldTipBars::addReturnButton()
{
    const auto tipBackBtn = returnButton();
    tipBackBtn->onPress.add(handler(this, &WorldTipBars::stopTouch));
    tipBackBtn->onTap.add(handler(this, &WorldTipBars::WorldBack));
    add(tipBackBtn);
}

void WorldTipBars::addCorners()
{
    const auto cornerBmd = BaseFun::pictureOf(BaseFun::GetObjByClassName("CPublic_bk_corner"));
    const double top = tipBkBm->height(), bottom = stageHeight();
    // A scale of -1 draws leftwards from x, so a left corner 40 wide is placed at 40 to cover 0 to
    // 40. The right ones are not mirrored sideways and start 40 before the stage's edge.
    const double left = cornerBmd->width, right = stageWidth() - cornerBmd->width;
    const struct {
        Point place;
        Point mirror;
    } corners[] {
        { { left, top }, { -1, 1 } },
        { { right, top }, { 1, 1 } },
        { { left, bottom }, { -1, -1 } },
        { { right, bottom }, { 1, -1 } },
    };
    for (const auto& corner : corners) {
        const auto cornerBm = make<Bitmap>(cornerBmd);
        cornerBm->x = corner.place.x;
        cornerBm->y = corner.place.y;
        cornerBm->scaleX = corner.mirror.x;
        cornerBm->scaleY = corner.mirror.y;
        add(cornerBm);
    }
}

void WorldTipBars::RefreshTipData(const std::string& name, double part)
{
    // `pct` starts at -1, so a first call with a share of 0 still draws the text.
    if (name == nickName && part == pct)
        return;
    nickName = name;
    pct = part;
    // The text is read as markup, so the player's name is escaped lest its characters count as
    // tags.
    show(*tipBm, LanguageInfo::text("map_worldTip", { { "[pct]", percent(part) }, { "[name]", escaped(name) } }),
        *tipBkBm);
}

void WorldTipBars::RefreshAtkNum(int attacks)
{
    // Stores the new number and compares the old one in a single step; the initial -1 lets 0
    // attacks be drawn.
    if (std::exchange(atkNum, attacks) != attacks)
        show(*atkBm, LanguageInfo::text("map_attackTip", { { "[num]", std::to_string(attacks) } }), *atkBkBm);
}

void WorldTipBars::show(Bitmap& text, const std::string& html, const Bitmap& bar)
{
    // On a stage 640 wide the text gets at most 640 - 240 = 400. It is fitted before it is placed,
    // since the centring uses its final size: a width of 300 gives x 170.
    text.picture = fittedText(BaseFun::createStrCacheBmd(html, mainFormat(35)), stageWidth() - 2 * besideButton);
    text.x = half(stageWidth() - text.picture->width);
    text.y = bar.y + half(bar.height() - text.picture->height);
}

void WorldTipBars::WorldBack(TouchEvent& event)
{
    // The bars stay as they are; this just sends the order.
    event.stop();
    SetNotice(ModuleName::mainuibtn, MainUiEventType::MainUiOrder, switchMainUi::getInstance().UserListType);
}

}
