/*
 * Works out today's price of a prayer and its text from the player's record and the tables, with
 * days counted by the server's clock in UTC.
 */
#include "PrayerPrice.h"

#include "app/LanguageInfo.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

int PrayerPrice::GetTodayFreeTime() const
{
    const auto blessings = player["myGodData"];
    const auto lastFree = BaseFun::CreateDate(blessings["freeTime"].toText(), true);
    // The stored count is valid only for the UTC day of the last free prayer; on a later day it
    // reads as 0.
    return blessings["freeTime"] && lastFree.utcDay() == Date { serverMilliseconds() }.utcDay()
        ? blessings["freeTimes"].toInt()
        : 0;
}

// Day 0 gives (0 + 3) % 7 + 1 = 4, a Thursday; day 4 gives 1.
bool PrayerPrice::IsCanDiscount() const
{
    // 1 is Monday; 1 January 1970 was a Thursday.
    const int weekday = (Value(Date { serverMilliseconds() }.utcDay()).toInt() + 3) % 7 + 1;
    return BaseFun::holds(pubinfo["askforGod_discountDate"], weekday);
}

std::string PrayerPrice::GetButtomTip(int variant) const
{
    const bool isCheaper = IsCanDiscount();
    const double cost = (isCheaper ? pubinfo["askforGod_discountCost"] : gods["askforgodCost"]).toNumber();
    const auto text = LanguageInfo::text(
        (isCheaper ? "askforgod_buttomDiscountTip" : "askforgod_buttomTip") + std::to_string(variant),
        { { "@cost", Cost::amount(cost) }, { "@unit", Cost::unit(cost) } });
    // With 3 free prayers at his level and 3 used, 0 are left and the price stands alone.
    const int left
        = pubinfo["privilegeObj"]["privilege28"]["ratio"][player["vipLevel"].toInt()].toInt() - GetTodayFreeTime();
    return left > 0 ? text + LanguageInfo::text("askforgod_buttomTipFree", { { "@time", std::to_string(left) } })
                    : text;
}

}
