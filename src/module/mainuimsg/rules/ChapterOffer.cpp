/*
 * Decides whether the next chapter is offered, from the HUD's data, the saved settings and the
 * clock. hideToday stores the present time, which nextChapter later compares with the current day.
 */
#include "ChapterOffer.h"

#include "runtime/core/App.h"
#include "services/Cookie.h"
#include "words/words.h"

namespace game::ChapterOffer {

namespace {

constexpr auto hiddenOn = "showOpenChapterTwoToday"; // milliseconds since 1970
constexpr const char* permissions[] { "isCanOpenChapterTwo", "isCanOpenChapterThree" }; // by chapter, from 1

bool isPermitted(const Value& pubinfo, int chapter)
{
    const auto index = static_cast<std::size_t>(chapter - 1);
    // A chapter beyond the table, or a permission missing from `pubinfo`, counts as permitted.
    const auto permission = index < std::size(permissions) ? pubinfo[permissions[index]] : Value();
    return permission.isAbsent() || permission.toInt() == 1;
}

bool isHiddenToday()
{
    const auto hidden = Cookie::getInstance().cookie[hiddenOn];
    // Compares local calendar days, not 24 hours: an offer hidden at 23:50 may return after
    // midnight.
    return hidden && Date { hidden.toNumber() }.local().isDayOf(app().clock.date().local());
}

/** The number of the player's cities; -1 while a computer lord still holds one. */
int countCities(const HudData& data)
{
    int count = 0;
    const int cities = data.pubinfo["CITYNUM"].toInt();
    for (int id = 0; id < cities; ++id) {
        const auto city = data.cities[cityKey(id)];

        if (city && kindOf(city) == CityKind::computers)
            return -1;
        if (city && !isSpecialCity(city))
            ++count;
    }
    return count;
}

}

int nextChapter(const HudData& data)
{
    const int present = data.player["isTwo"].toInt(), next = present + 1;
    const auto needed = data.pubinfo["canOwnCityNumArr"];
    // With `isTwo` at 0, next is 1 and the count must equal entry 0 exactly. A list of three
    // entries therefore allows chapters 1 and 2.
    const bool isPossible
        = next < static_cast<int>(needed.size()) && isPermitted(data.pubinfo, next) && !isHiddenToday();
    return isPossible && countCities(data) == needed[present].toInt() ? next : 0;
}

void hideToday()
{
    Cookie::getInstance().cookie.set(hiddenOn, app().clock.date().time);
    Cookie::getInstance().FlushCookie();
}

}
