#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** What a prayer costs today, by the server's calendar. */
struct PrayerPrice {
    Value player; // the root of the player's record
    Value pubinfo;
    Value gods; // the table "askforGod"

    /** How many free prayers the player has used today. */
    int GetTodayFreeTime() const;
    bool IsCanDiscount() const;
    /** The text with the price. Variant 0 is for the confirmation box, 1 for the bottom of the screen. */
    std::string GetButtomTip(int variant) const;
};

}
