/*
 * Draws the resources and the VIP badge into one picture instead of keeping a display object for
 * each. What is drawn remembers its rectangle, and `erase` restores that part from `blank` before
 * the next drawing. `refresh` compares the shown numbers with the player's record and spreads a
 * difference over 20 frames, in which `RefreshData` does the drawing. As the strip is a single
 * touch target, `touch` finds the tapped item by its coordinates.
 */
#include "ResourceStrip.h"

#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/mainuimsg/constInfo/MainUIMsgNames.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"
#include "services/EnterFrame.h"
#include "toolkit/MainFont.h"
#include "toolkit/Vip.h"

namespace game {

namespace {

constexpr int numberTop = 11;
constexpr int numberHeight = 30;
constexpr int numberIndent = 4;
constexpr int rollFrames = 20;
constexpr double numberSize = 26;
constexpr int roomForDigits = 7;
constexpr Point hintPlace { 465, 15 };
constexpr Point vipPlace { 533, 8 };
constexpr int daysWithoutHint = 3;
constexpr std::size_t enoughDigits = 3; // with this many digits of ingots, the hint to buy more is hidden

struct Area {
    Rectangle area;
    const char* order; // null opens the VIP screen
    const char* title;
    const char* desc;
};
// Positions within the strip. Taps in the gaps do nothing, for example at x 170, between the first
// area's end at 161 and the second's start at 184.
constexpr Area areas[] {
    { { 11, 6, 150, 38 }, CmdMainUIMsgName::ShowHelp_Foods, "mainUI_ShowHelp_Foods_Title",
        "mainUI_ShowHelp_Foods_Desc" },
    { { 184, 6, 150, 38 }, CmdMainUIMsgName::ShowHelp_GameMoney, "mainUI_ShowHelp_GameMoney_Title",
        "mainUI_ShowHelp_GameMoney_Desc" },
    { { 356, 6, 150, 38 }, CmdMainUIMsgName::ShowHelp_UserMoney, "mainUI_ShowHelp_UserMoney_Title",
        "mainUI_ShowHelp_UserMoney_Desc" },
    { { 533, 6, 85, 42 }, nullptr, nullptr, nullptr },
};

}

// The canvas gets a clone, since drawing into `blank` itself would leave `erase` nothing to
// restore from.
ResourceStrip::ResourceStrip(const HudData& data)
    : data(data)
    , blank(BaseFun::pictureOf(BaseFun::GetObjByClassName("CMainUI_bk_msg")))
    , canvas(make<Bitmap>(blank->clone()))
{
    mouseChildren = false;
    add(canvas);
    onTap.add(handler(this, &ResourceStrip::touch));
}

void ResourceStrip::refresh()
{
    for (std::size_t row = 0; row < std::size(numbers); ++row)
        roll(row);
}

void ResourceStrip::showHint(const Number& ingots)
{
    if (data.player["analytics"]["days"].toInt() <= daysWithoutHint)
        return;
    // Judged by the number on display, so the hint can change in mid-roll: 99 has two digits and
    // shows it, 100 has three and hides it.
    if (Value(ingots.shown).toText().size() >= enoughDigits) {
        erase(hint);
    } else if (hint.isEmpty()) {
        const auto text
            = BaseFun::createStrCacheBmd(LanguageInfo::text("mainUI_ShowHelp_UserMoney_Dis"), mainFormat(20, 0x978C0B));
        hint
            = BaseFun::DrawToCanvas(canvas->picture, text, hintPlace.x, hintPlace.y + half(numberHeight - text->height))
                  ->area;
    }
}

void ResourceStrip::roll(std::size_t row)
{
    const double shown = numbers[row].shown, value = valueOf(numbers[row]);
    // The first value appears at once, without rolling up from -1.
    if (shown == nothing) {
        RefreshData(row, value);
        return;
    }
    const double step = (value - shown) / rollFrames;
    if (step == 0)
        return;
    for (int frame = 0; frame < rollFrames; ++frame) {
        // From 100 to 150 the step is 2.5: frame 1 shows 102, frame 18 shows 145, and the last
        // frame takes the exact value, so truncation leaves no remainder.
        const double next = frame == rollFrames - 1 ? value : std::trunc(shown + step * frame);
        EnterFrame::getInstance().addFrameFun(handler(this, &ResourceStrip::RefreshData, row, next), 0, frame, 1);
    }
}

void ResourceStrip::RefreshData(std::size_t row, double value)
{
    auto& number = numbers[row];
    // Small changes give the same whole number on several frames, which then need no drawing.
    if (number.shown == value)
        return;
    erase(number.drawn);
    number.shown = value;
    // Row 2 holds the ingots. This comes after `shown` is set, which `showHint` reads, and before
    // the digits are drawn, as erasing the hint could wipe the end of a long number.
    if (row == 2)
        showHint(number);
    const auto digits = Value(value).toText();
    const auto text = BaseFun::createStrCacheBmd(digits, digitsFormat(digits, numberSize, roomForDigits));
    number.drawn = BaseFun::DrawToCanvas(
        canvas->picture, text, number.x + numberIndent, numberTop + half(numberHeight - text->height))
                       ->area;
}

void ResourceStrip::showVip()
{
    erase(vip);
    const int level = data.player["vipLevel"].toInt();
    if (level <= 0) {
        const auto art = BaseFun::GetObjByClassName("CVip_bmd_0");
        vip = BaseFun::DrawToCanvas(canvas->picture, art, vipPlace.x, vipPlace.y)->area;
        return;
    }
    const auto badge = make<Vip>();
    badge->init();
    badge->refresh(level);
    vip = BaseFun::DrawToCanvas(canvas->picture, badge, vipPlace.x, vipPlace.y)->area;
}

void ResourceStrip::erase(Rectangle& drawn)
{
    canvas->picture->copyPixels(*blank, drawn, { drawn.x, drawn.y });
    // An empty rectangle marks the item as not drawn; `showHint` relies on this to draw the hint
    // just once.
    drawn = {};
}

void ResourceStrip::touch(TouchEvent& event)
{
    const auto touched = std::ranges::find_if(areas, [&](const Area& row) { return row.area.contains(event.local()); });
    if (touched == std::end(areas))
        return;
    if (!touched->order) {
        StartModule(ModuleName::vip);
        return;
    }
    // The hit test used the strip's own coordinates, but the help gets the tap's position on the
    // stage.
    const auto data
        = record({ { "title", LanguageInfo::text(touched->title) }, { "desc", LanguageInfo::text(touched->desc) },
            { "clickPot", record({ { "x", event.stage.x }, { "y", event.stage.y } }) } });
    SetNotice(ModuleName::mainuimsg, CmdMainUIMsgName::MainUIMsgName,
        record({ { "type", touched->order }, { "data", data } }));
}

}
