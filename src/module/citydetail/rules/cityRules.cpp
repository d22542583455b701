/*
 * Derives a city's limits from its level and the tables, counts the generals who use them up, and
 * works out how a post's seats look after an appointment or a dismissal. Nothing is stored here,
 * and the functions for posts and defenders build new lists, so the caller has to send or store
 * the result.
 */
#include "cityRules.h"

#include "app/LanguageInfo.h"
#include "module/lists/genlist/proxy/ProxyGenList.h"
#include "module/shell/lookUps.h"

#include <algorithm>
#include <cmath>

namespace game::cityRules {

namespace {

/** Drops the empty seats at the end. A seat becomes empty when its holder leaves the city. */
std::vector<Value> upToLastHolder(std::vector<Value> seats)
{
    while (!seats.empty() && !seats.back())
        seats.pop_back();
    return seats;
}

}

Value atLevelOf(const Value& city, const char* table)
{
    const auto entries = pubinfo()[table];
    // With 25 entries, level 30 reads entry 24.
    return entries[std::min(city["level"].toInt(), static_cast<int>(entries.size()) - 1)];
}

// 0.07 * 100 is 7.000000000000001 in floating point; rounding 70000 first and then dividing by
// 10000 gives 7. Four decimals of the percentage survive.
double percentOf(const Value& fraction) { return std::round(fraction.toNumber() * 1e6) / 1e4; }

int GetMaxWorkNum(const Value& city) { return atLevelOf(city, "cityGenDoWorkNum").toInt(); }

int GetMaxFightNum(const Value& city) { return atLevelOf(city, "cityActGenNumArr").toInt(); }

int freeWorkPlaces(const Value& city, const Value& generals)
{
    const auto atWork = std::ranges::count_if(generals.fieldsInPlace(), [&](const Field& general) {
        return isLordsGeneral(general.value) && general.value["cityID"] == city["cid"]
            && general.value["workType"].toInt() != 0;
    });
    // Four generals at work in a city with three places give 0, not -1, so callers can test for 0.
    return std::max(0, GetMaxWorkNum(city) - static_cast<int>(atWork));
}

std::string noWorkPlaceText(const Value& city)
{
    return LanguageInfo::text("genList_tip_cannotwork",
        { { "@cityName@", cityRow(city["id"])["name"].toText() },
            { "@cityLv@", std::to_string(city["level"].toInt() + 1) },
            { "@maxWorkingGens@", std::to_string(GetMaxWorkNum(city)) } });
}

bool isUnderRepair(const Value& city, const Value& generals)
{
    return std::ranges::any_of(generals.fieldsInPlace(), [&](const Field& general) {
        return general.value["cityID"] == city["cid"] && general.value["workType"].toInt() == ProxyGenList::Work_Repair;
    });
}

Value defendersOf(const Value& city, const Value& generals)
{
    const auto defenders = list();
    for (const auto& [key, general] : generals.fieldsInPlace()) {
        // Positions count from 1 in the record and from 0 in the result: place 3 goes to index 2,
        // and 0 means that the general does not defend.
        const int place = general["isAtt"].toInt();
        constexpr int highestPlace = 1000; // so that damaged data can't make a huge list
        if (general["cityID"] == city["cid"] && place > 0 && place <= highestPlace)
            defenders.set(place - 1, general["gid"]);
    }
    return defenders;
}

Value withHolder(const Value& post, const std::string& generalKey)
{
    const auto seats = list(upToLastHolder(post.items()));
    // After the trimming, a list of one holder and a blank seat has length one, and the general
    // takes index 1. If both seats are held, he replaces the second holder.
    seats.set(seats[0] ? 1 : 0, generalKey);
    return seats;
}

Value withoutLastHolder(const Value& post)
{
    // Trimmed before the removal so that a holder goes and not a blank seat, and again afterwards
    // so that no blank seat ends the list.
    auto seats = upToLastHolder(post.items());
    if (!seats.empty())
        seats.pop_back();
    return list(upToLastHolder(seats));
}

}
