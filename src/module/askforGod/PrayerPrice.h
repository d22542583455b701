#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** What a prayer costs today, by the server's calendar. */
struct PrayerPrice {
    Value player; // his record
    Value pubinfo;
    Value gods; // their table

    int GetTodayFreeTime() const;
    bool IsCanDiscount() const;
    /** Variant 0 asks for confirmation, 1 stands at the bottom of the screen. */
    std::string GetButtomTip(int variant) const;
};

}
