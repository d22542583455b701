#pragma once

#include "HudData.h"

#include "app/BasePatterns.h"
#include "runtime/display/Bitmap.h"

namespace game {

/** Food, money, ingots and the VIP badge, all in one picture. A tap tells more about each of them. */
class ResourceStrip final : public BasePatterns {
public:
    explicit ResourceStrip(const HudData& data);

    /** Lets the numbers run to their present values. */
    void refresh();
    void showVip();

private:
    static constexpr int nothing = -1;

    struct Number {
        const char* key; // of the player's data
        int x;
        int shown = nothing;
        Rectangle drawn = {};
    };

    void showHint(const Number& ingots);
    void roll(std::size_t row);
    void RefreshData(std::size_t row, int value);
    void erase(Rectangle& drawn);
    void touch(TouchEvent& event);

    const HudData& data;
    const Ref<Picture> blank;
    const Ref<Bitmap> canvas;
    Number numbers[3] { { "foods", 55 }, { "gameMoney", 227 }, { "userMoney", 399 } };
    Rectangle hint; // none while it does not show
    Rectangle vip;
};

}
