/*
 * Repaints a line of gains on one picture that is cleared and used again at each call. Every title
 * with its amount takes the next slot from the left, and the counter of slots starts over with
 * each call.
 */
#include "PropertyGain.h"

#include "MainFont.h"

#include "app/LanguageInfo.h"
#include "services/Drawing.h"

namespace game {

namespace {

constexpr Rectangle wholeLine { 0, 0, 348, 30 };
constexpr int slotWidth = 120;
constexpr int valueStart = 55;

}

PropertyGain::PropertyGain()
    : Bitmap(make<Picture>(wholeLine.width, wholeLine.height))
{
}

void PropertyGain::gain(double attack, double defense, double speed, bool exp, bool life)
{
    picture->fill(wholeLine, 0);
    slot = 0;
    if (exp) {
        draw("genDetailJingyan", attack, "%");
        return;
    }
    if (life) {
        draw("genDetailtili", attack);
        return;
    }
    const std::pair<const char*, double> gains[]
        = { { "genDetailgongji", attack }, { "genDetailfangyu", defense }, { "genDetailsudu", speed } };
    // A gain of 0 takes no slot, so no gap is left: attack 5, defense 0 and speed -2 show "+5" in
    // the slot at 0 and "-2" in the one at 120.
    for (const auto& [title, value] : gains)
        if (value != 0)
            draw(title, value);
}

void PropertyGain::draw(const char* titleKey, double value, const char* unit)
{
    const int x = slotWidth * slot++;
    // The sign is written separately, so the number goes in without its own.
    const auto text = (value >= 0 ? "+" : "-") + Value(std::abs(value)).toText() + unit;
    BaseFun::DrawStrToCanvas(picture, LanguageInfo::text(titleKey), mainFormat(24, 0xFFEA97), x);
    BaseFun::DrawStrToCanvas(picture, text, mainFormat(24), x + valueStart);
}

}
