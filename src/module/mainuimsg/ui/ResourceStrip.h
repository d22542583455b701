#pragma once

#include "app/BasePatterns.h"
#include "module/mainuimsg/rules/HudData.h"
#include "runtime/display/Bitmap.h"

namespace game {

/** The HUD's top strip: food, copper, ingots and the VIP badge. A tap on one opens its help or its screen. */
class ResourceStrip final : public BasePatterns {
public:
    explicit ResourceStrip(const HudData& data);

    /** Animates the numbers to their current values. */
    void refresh();
    void showVip();

private:
    static constexpr int nothing = -1;

    struct Number { // whole, but it may exceed 32 bits
        const char* key; // in the player's record
        int x;
        double shown = nothing;
        Rectangle drawn = {};
    };

    double valueOf(const Number& number) const { return std::trunc(data.player[number.key].toNumber()); }
    void showHint(const Number& ingots);
    void roll(std::size_t row);
    void RefreshData(std::size_t row, double value);
    void erase(Rectangle& drawn);
    void touch(TouchEvent& event);

    const HudData& data;
    const Ref<Picture> blank;
    const Ref<Bitmap> canvas;
    Number numbers[3] { { "foods", 55 }, { "gameMoney", 227 }, { "userMoney", 399 } };
    Rectangle hint; // empty while the hint is not shown
    Rectangle vip;
};

}
