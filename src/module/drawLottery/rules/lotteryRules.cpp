/*
 * Computes what the lottery shows from the tables, the player's data and a time that the caller
 * passes in. For the exchange, each offer is joined with the picture from its general's or prop's
 * row, and each list is sorted by cost; props must pass `needShow` first. The functions keep no
 * state between calls.
 */
#include "lotteryRules.h"

#include "app/LanguageInfo.h"
#include "services/Utilities.h"
#include "words/words.h"

#include <algorithm>

namespace game {

namespace lotteryRules {

namespace {

/** Whether one of the time windows contains `now`; empty if there are no windows. */
std::optional<bool> needShowByType(const Value& windows, bool hasDates, const Date& now)
{
    // An empty result differs from false: it lets `needShow` fall back from date windows to
    // weekday windows.
    if (!windows.size())
        return {};
    const auto today = now.local();
    const auto momentOf = [&](const Value& bound) {
        // The bounds have no year, so they get the current one; weekday windows also get today's
        // month and day. Both ends count as inside.
        return Date::fromLocal({ .year = today.year,
            .month = hasDates ? bound["m"].toInt() : today.month,
            .day = hasDates ? bound["d"].toInt() : today.day,
            .hour = bound["h"].toInt(),
            .minute = bound["i"].toInt() });
    };
    return std::ranges::any_of(windows.items(),
        [&](const Value& window) { return momentOf(window["start"]) <= now && now <= momentOf(window["end"]); });
}

Value exchangeItem(const Field& entry, const char* pictureField, const Value& row)
{
    return record({ { "id", entry.name.toInt() }, { "cost", entry.value["cost"] }, { "name", entry.value["name"] },
        { pictureField, row[pictureField] } });
}

Value cheapestFirst(std::vector<Value> items)
{
    // The sort is stable, so offers of equal cost keep the table's order.
    std::ranges::stable_sort(items, {}, [](const Value& item) { return item["cost"].toNumber(); });
    return list(std::move(items));
}

Value offeredGenerals(const Value& offers, const Value& generals)
{
    std::vector<Value> items;
    for (const auto& entry : offers.fields())
        items.push_back(exchangeItem(entry, "headPic", generals[generalKey(entry.value["property"]["id"])]));
    return cheapestFirst(std::move(items));
}

Value offeredProps(const Value& pubinfo, const Value& props, const Date& now)
{
    const auto offers = record(pubinfo["lotteryToolsOfJifen"].fields());
    // An offer in the `_new` table replaces the one with the same id; other ids are added.
    for (const auto& [id, offer] : pubinfo["lotteryToolsOfJifen_new"].fields())
        offers.set(id, offer);
    std::vector<Value> items;
    for (const auto& entry : offers.fields())
        if (needShow(pubinfo["lotteryToolsShowCfg"][entry.name], now))
            items.push_back(exchangeItem(entry, "toolPic", props[propKey(entry.name)]));
    return cheapestFirst(std::move(items));
}

}

std::string getCurDateStr(const Date& serverTime)
{
    const auto date = serverTime.utc();
    // Only the day is padded: 12 November 2014 gives "20141112". The date is in UTC, whatever the
    // device's time zone.
    return std::to_string(date.year) + std::to_string(date.month) + BaseFun::AddZeroStr(date.day);
}

ChouInfo initChouInfo(const Value& player, const Value& lottery, const Value& costs, const Date& serverTime)
{
    ChouInfo info { .vipLevel = player["vipLevel"].otherwise(0) };
    if (!lottery.isRecord())
        return info;
    info.jifen = lottery["jifen"].otherwise(0);
    // The price rises with today's draws and stays at the last entry: with three prices, the fifth
    // draw of a day still costs `costs[2]`. An empty table keeps the default price, as the clamp
    // needs at least one entry.
    if (const int prices = static_cast<int>(costs.size()))
        info.cost = costs[std::clamp(lottery["chouDay"][getCurDateStr(serverTime)].toInt(), 0, prices - 1)];
    return info;
}

bool needShow(const Value& showRecord, const Date& now)
{
    if (!showRecord)
        return true;
    const auto byWeekday = needShowByType(showRecord[std::to_string(now.local().weekday)], false, now);
    // Date windows that exist but don't contain `now` hide the prop even if a weekday window
    // matches. A record with neither kind hides it too.
    return needShowByType(showRecord["date"], true, now).value_or(byWeekday.value_or(false));
}

ExchangeLists initDuihuanInfo(const Value& pubinfo, const Value& generals, const Value& props, const Date& now)
{
    const auto famous = pubinfo["lotteryGensOfJifen_famous"], others = pubinfo["lotteryGensOfJifen"];
    if (!famous || !others || !pubinfo["lotteryToolsOfJifen"])
        return {};
    return { offeredGenerals(famous, generals), offeredGenerals(others, generals), offeredProps(pubinfo, props, now) };
}

std::string recordText(const Value& counts)
{
    constexpr std::size_t prefix = 3;
    std::vector<std::string> lines;
    for (const auto& [name, count] : counts.fields()) {
        const auto key = name.toText();
        // The first three characters of the key are dropped, so "abcde" gives "de"; a shorter key
        // gives an empty name instead of an exception from `substr`.
        lines.push_back(LanguageInfo::text("drawLottery_jiluMsg_body",
            { { "@no@", key.substr(std::min(prefix, key.size())) }, { "@count@", count.toText() } }));
    }
    std::ranges::sort(lines);
    auto text = LanguageInfo::text("drawLottery_jiluMsg_head");
    for (std::size_t i = 0; i < lines.size(); ++i)
        text += (i ? "," : "") + lines[i];
    return text;
}

}

}
