/*
 * Decides which activities a player sees, in what order, and whether a challenge may start.
 * `select` sorts the table's rows into tabs; `rotate`, `termsOf` and `refusal` then judge
 * activities against `now`, so the caller must set `now` and the player's data first. The time
 * text, the count of attempts and the guild check build on the same time window. `refusal`
 * computes the terms afresh instead of taking the displayed ones, so it judges by the current
 * `now`.
 */
#include "ActivityRules.h"

#include "app/LanguageInfo.h"
#include "module/challengeActive/constInfo/ChallengeNames.h"
#include "runtime/core/Date.h"
#include "runtime/text/Markup.h"
#include "services/Split.h"
#include "services/Utilities.h"
#include "toolkit/MainFont.h"
#include "words/words.h"

namespace game {

namespace {

/** An activity's `activeWay`. */
enum ActivityWay { always = 0, dated = 1, weekly = 2, daily = 5 };

constexpr double activityDay = 86400; // seconds
constexpr double beijingLead = 8 * 3600;
constexpr double challengeLead = 5; // seconds that a challenge takes to reach the server

std::string inWhite(const std::string& text, int size = 28) { return mainMarkup(text, size, "#ffffff"); }
std::string inYellow(const std::string& text, int size = 28) { return mainMarkup(text, size, "#ffff00"); }
std::string inRed(const std::string& text, int size = 28) { return mainMarkup(text, size, "#ff0000"); }

int wayOf(const Value& activity) { return activity["activeWay"].toInt(); }
// Days are counted in UTC, so a new one begins at 08:00 Beijing time.
double utcDayOf(double seconds) { return std::floor(seconds / activityDay); }
// Drops the odd seconds: 3659 becomes 3600.
double wholeMinutes(const Value& seconds) { return std::floor(seconds.toNumber() / 60) * 60; }
bool isGuildBoss(const Value& activity) { return activity["type"].toInt() == ActivityKind::guildBoss; }

int kindNumberOf(const Value& activity)
{
    // A row of type 9 takes its kind from `typeConfirm`, but only up to `live`: 2 makes it a boss,
    // while 4 gives 0, which matches no kind and keeps the row off the screen.
    constexpr int namedApart = 9;
    const int type = activity["type"].toInt(), confirmed = activity["typeConfirm"].toInt();
    return type != namedApart ? type : confirmed <= ActivityKind::live ? confirmed : 0;
}

// Shifts the moment by eight hours and reads it as UTC, so the result doesn't depend on the
// device's time zone.
CalendarTime inBeijing(double seconds) { return Date { (seconds + beijingLead) * 1000 }.utc(); }

std::string beijingClock(double seconds)
{
    const auto time = inBeijing(seconds);
    return std::to_string(time.hour) + ':' + BaseFun::AddZeroStr(time.minute);
}

// Uses the device's time zone, unlike `beijingClock`, and leaves out the minutes.
std::string localDayAndHour(double seconds)
{
    const auto time = Date { seconds * 1000 }.local();
    return LanguageInfo::text("challenge_dayAndHour",
        { { "@month", std::to_string(time.month) }, { "@day", std::to_string(time.day) },
            { "@hour", std::to_string(time.hour) } });
}

}

std::vector<ActivityKind> ActivityRules::select(const Value& table) const
{
    std::vector<ActivityKind> kinds {
        { ActivityKind::worldBoss, "challenge_worldBoss", ChallengeEventType::beginChallenge_worldboss },
        { ActivityKind::boss, "challenge_boss", ChallengeEventType::beginChallenge_boss },
        { ActivityKind::live, "challenge_live", ChallengeEventType::beginChallenge_live },
        { ActivityKind::city, "challenge_city", ChallengeEventType::beginChallenge_city },
        { ActivityKind::guildBoss, "groupBoss", ChallengeEventType::beginChallenge_group },
    };
    // Rows keep the table's order within their kind. A row whose number matches no kind is
    // skipped.
    for (const auto& activity : table.items())
        if (const auto kind = std::ranges::find(kinds, kindNumberOf(activity), &ActivityKind::number);
            kind != kinds.end() && isListed(activity))
            kind->activities.push_back(activity);
    // Each kind that remains has at least one activity, so the screen can take the first one and
    // divide by the count without a check.
    std::erase_if(kinds, [](const auto& kind) { return kind.activities.empty(); });
    return kinds;
}

bool ActivityRules::isListed(const Value& activity) const
{
    const auto chapter = player["isTwo"], only = activity["isTwoMust"], site = activity["activeCity"][0];
    // `isTwo` is the lowest chapter that sees the activity, `isTwoMust` the single one: with
    // `isTwo` 2, a player in chapter 1 doesn't see it, but one in chapter 3 does unless
    // `isTwoMust` is 2.
    if (activity["isActive"] == -1 || (only != nullptr && chapter != nullptr && only.toInt() != chapter.toInt())
        || chapter.toInt() < activity["isTwo"].toInt())
        return false;
    // The guild view ignores the city, so this must come before the comparison with `cityKey`.
    if (isGuildView)
        return isGuildBoss(activity);
    const bool isTaken = kindNumberOf(activity) == ActivityKind::city && cities[site] && isLordsCity(cities[site]);
    return site == cityKey && !isTaken;
}

void ActivityRules::rotate(std::vector<Value>& activities) const
{
    // Only the leading run of used-up activities moves: if A and B are used up and C is not, A B C
    // D becomes C A B D. A used-up one further back stays in place. If all are used up, the search
    // ends at the end and the order is unchanged. Unlimited and dated activities stop the run.
    const auto first = std::ranges::find_if_not(activities, [&](const Value& activity) {
        const int allowed = activity["cycleNum"].toInt();
        return allowed != 0 && wayOf(activity) != dated && attemptsUsed(activity) == allowed;
    });
    std::ranges::rotate(activities, first);
}

/**
 * The activity's time window that is open or opens next. Once all of today's or this week's are over, the first of
 * them. Empty without a time limit, and for an unknown `activeWay`.
 */
std::optional<ActivityRules::Window> ActivityRules::windowOf(const Value& activity) const
{
    const int way = wayOf(activity);
    const auto entries = activity["activeTime"];
    // Daily entries are cut to whole minutes, both the start and the duration; the other ways keep
    // their seconds.
    const auto seconds = [&](const Value& field) { return way == daily ? wholeMinutes(field) : field.toNumber(); };
    const auto window = [&](double periodStart, const Value& entry) {
        const double start = periodStart + seconds(entry["s"]);
        return Window { start, start + seconds(entry["as"]) };
    };
    // A dated entry holds an absolute start in seconds, so its period starts at 0.
    if (way == dated)
        return window(0, entries[0]);
    if (way != daily && way != weekly)
        return {};

    // `weekday` counts from Sunday as 0, so Monday gives 0 here and Sunday 6.
    const int sinceMonday = (Date { now * 1000 }.utc().weekday + 6) % 7;
    const double today = utcDayOf(now) * activityDay;
    const double period = way == daily ? activityDay : 7 * activityDay;
    const double periodStart = way == daily ? today : today - sinceMonday * activityDay;
    // The earlier period must be tried first. A daily window from 82800 that lasts 7200 seconds
    // ends at 3600 on the next day; at 1800 on that day it is still open and has to win over
    // today's. Entries are taken in table order, so the result is the next window only if they are
    // sorted by time.
    for (const double start : { periodStart - period, periodStart }) // a window may last beyond its period's end
        for (const auto& entry : entries.items())
            if (const auto each = window(start, entry); each.end >= now + challengeLead)
                return each;
    // This window is already over, so `termsOf` reports that it isn't time.
    return window(periodStart, entries[0]);
}

std::string ActivityRules::timeText(const Value& activity) const
{
    constexpr const char* weekdays[] { "Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday" };
    const int way = wayOf(activity);
    const auto window = windowOf(activity);
    if (!window)
        return way == always ? inWhite(" " + LanguageInfo::text("challenge_noLimit"))
                             : LanguageInfo::text("challenge_unknownTime");
    if (way == dated)
        return inWhite(localDayAndHour(window->start) + "~<br>" + localDayAndHour(window->end), 24);
    // The weekday must come from Beijing time as the clock does: a window that starts on Monday at
    // 20:00 UTC is shown as Tuesday 4:00.
    const auto day = LanguageInfo::text(way == daily ? "time_everyday" : weekdays[inBeijing(window->start).weekday]);
    return inWhite(day + beijingClock(window->start) + '~' + beijingClock(window->end))
        + inRed(LanguageInfo::text("beijingTime"), 20);
}

/** The attempts used in the current period. Always 0 for a weekly activity. */
int ActivityRules::attemptsUsed(const Value& activity) const
{
    const auto attempt = attempts["s" + activity["id"].toText()];
    const double last = attempt["lastS"].toNumber();
    // The stored count belongs to the period of the last attempt and is void afterwards. Without a
    // time limit that period is the UTC day; a daily activity counts from the start of its window,
    // a dated one within its window. The window is read only for ways for which `windowOf` always
    // returns one.
    const bool isOfToday = utcDayOf(last) == utcDayOf(now);
    const int way = wayOf(activity);
    const bool counts = (way == always && isOfToday) || (way == daily && last >= windowOf(activity)->start)
        || (way == dated && windowOf(activity)->holds(last));
    return counts && last != 0 ? attempt["cycleNum"].toInt() : 0;
}

void ActivityRules::settleCost(const Value& activity, int used, ActivityTerms& terms) const
{
    terms.isAffordable = true;
    if (const auto prices = activity["userMoneyArr"]; prices || isSet(activity["userMoney"])) {
        // The price rises or falls with the attempts used: with prices 10, 20, 30 and one attempt
        // used, the next costs 20. An activity without a limit passes 0 and stays at the first
        // price.
        const int price = (prices ? prices[used] : activity["userMoney"]).toInt();
        terms.isAffordable = player["userMoney"].toNumber() >= price;
        terms.cost = prices && !terms.hasAttempts
            ? inRed(LanguageInfo::text("emptyPropertyStr"))
            : inRed(std::to_string(price)) + inWhite(LanguageInfo::text("challenge_money"));
    } else if (const auto parts = activity["moneyArr"]) {
        terms.cost = inYellow(LanguageInfo::text("newPlayerHelp_btn1"));
        terms.costDetails = inWhite(LanguageInfo::text("challenge_need_msg"));
        for (const auto* currency : { "userMoney", "gameMoney", "foods" })
            if (const int amount = parts[currency].toInt()) {
                // The player must have enough of each currency; one shortfall makes the whole
                // price unaffordable.
                terms.isAffordable &= player[currency].toNumber() >= amount;
                terms.costDetails += inRed(std::to_string(amount)) + inWhite(LanguageInfo::text(currency) + ' ');
            }
    } else {
        terms.cost = inWhite(LanguageInfo::text("challenge_free"));
    }
}

/**
 * The name of the guild that may fight. Empty unless the activity has no time limit, or is weekly and takes place
 * today, or is still open after midnight.
 */
std::string ActivityRules::allowedGuild(const Value& activity) const
{
    const int way = wayOf(activity);
    const auto window = windowOf(activity);
    // An activity without a time limit has no window, so `way` must be tested before `window` is
    // read.
    if (way != always
        && (way != weekly || (utcDayOf(window->start) != utcDayOf(now) && !window->holds(now + challengeLead))))
        return "";
    // "gongxi" takes precedence. If its flag is unset or its ranking has no name, "huoyue" gets
    // its turn.
    for (const auto& [flag, best] : { std::pair("gongxi", "gongxian"), { "huoyue", "huoyue" } })
        if (const auto name = ranking[best]["groupName"]; name && isSet(activity["bangpai"][flag]))
            return name.toText();
    return "";
}

ActivityTerms ActivityRules::termsOf(const Value& activity) const
{
    const auto emptyText = LanguageInfo::text("emptyPropertyStr");
    const auto window = windowOf(activity);
    const auto wanted = activity["genId"][0];
    const auto general = wanted != nullptr ? generalRows[generalKey(wanted)] : Value();

    ActivityTerms terms;
    // Only the part after the last dash is shown: "A—B" gives "B".
    terms.name = inWhite(BaseFun::split(activity["name"].otherwise("").toText(), "—").back());
    terms.site = inYellow(cityRows[activity["activeCity"][0]]["name"].otherwise("").toText());
    terms.need = general["x"] || general["m"] || general["z"] ? inYellow(generalName(general)) : emptyText;
    terms.time = timeText(activity);
    // Looks 5 seconds ahead: a window that opens in 4 seconds already counts as open, and one that
    // closes in 4 seconds no longer does.
    terms.isTime = wayOf(activity) == always || (window && window->holds(now + challengeLead));

    // A guild boss is treated as unlimited whatever its `cycleNum`, since its row shows the guild
    // instead of a count.
    const int allowed = isGuildBoss(activity) ? 0 : activity["cycleNum"].toInt();
    const int used = allowed ? attemptsUsed(activity) : 0;
    terms.hasAttempts = !allowed || used < allowed;
    if (isGuildBoss(activity)) {
        terms.allowedGuild = allowedGuild(activity);
        terms.count = inYellow(terms.allowedGuild.empty() ? emptyText : escaped(terms.allowedGuild), 26);
    } else if (allowed) {
        terms.count = inRed(std::to_string(used)) + inWhite('/' + std::to_string(allowed));
    } else {
        terms.count = inWhite(LanguageInfo::text("challenge_noLimit"));
    }
    settleCost(activity, used, terms);
    return terms;
}

std::optional<std::string> ActivityRules::refusal(const Value& activity) const
{
    if (isSet(activity["vip"]) && player["vipLevel"].toInt() == 0)
        return LanguageInfo::text("challenge_vip_msg");
    const auto terms = termsOf(activity);
    // The first failed check gives the message, so a player who is both too early and short of
    // money reads about the time.
    for (const auto& [passes, key] : { std::pair(terms.isTime, "challenge_time_msg"),
             { terms.hasAttempts, "challenge_num_msg" }, { terms.isAffordable, "challenge_money_msg" } })
        if (!passes)
            return LanguageInfo::text(key);
    if (!isGuildBoss(activity))
        return {};
    const auto guild = player["group"];
    if (!isSet(guild["groupID"]))
        return LanguageInfo::text("userlist_noGroupTip");
    // This must precede the comparison below, where an empty guild name would otherwise match an
    // empty `allowedGuild`.
    if (terms.allowedGuild.empty())
        return LanguageInfo::text("noActiveGroup") + LanguageInfo::text("emptyPropertyStr");
    // Names are compared as plain text; only the message needs the escaped form.
    if (guild["groupName"].toText() != terms.allowedGuild)
        return LanguageInfo::text("noActiveGroup") + escaped(terms.allowedGuild);
    return {};
}

}
