/*
 * Works out facts from a general's raw record, mostly counters that hold only for one day. A
 * counter is stored beside the date of its last change, and the functions compare that date with
 * the server's day in UTC instead of expecting the counter to be reset. Numbers meant for display
 * pass through percentOf or tidyNumber.
 */
#include "genRules.h"

#include "app/LanguageInfo.h"
#include "services/Arithmetic.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game::genRules {

namespace {

// 0 is today, negative a past day. Whole UTC days are compared, so one minute across midnight
// already counts as a day.
double daysAfterToday(const Value& date)
{
    return BaseFun::CreateDate(date.toText(), true).utcDay() - Date { serverMilliseconds() }.utcDay();
}

// Six decimals are kept: 0.1 + 0.2 becomes 0.3.
double withoutStrayDigits(double number) { return std::round(number * 1e6) / 1e6; }

}

double IsGenMaimed(const Value& gen)
{
    const double left = gen["canfeiEndTime"] ? secondsUntil(gen["canfeiEndTime"]) : 0;
    return left > 0 ? left : 0;
}

std::string GetGenAttotherTime(const Value& gen)
{
    // A missing counter or one from a past day reads as "0".
    return gen["attotherNew"] == nullptr || daysAfterToday(gen["attotherNewtime"]) < 0 ? "0"
                                                                                       : gen["attotherNew"].toText();
}

std::string GetGenAttOtherMaxTime(const Value& privilege, int vipLevel)
{
    const auto most = privilege["ratio"][vipLevel];
    return most.toNumber() < 0 ? LanguageInfo::text("nolimitTip") : most.toText();
}

std::string attacksOfToday(const Value& gen)
{
    const int onComputers = isOfToday(gen["attPcRecentTime"]) ? gen["attPcRecentTimes"].toInt() : 0;
    return std::to_string(onComputers) + "，" + GetGenAttotherTime(gen);
}

Talent GetGenTalentInfo(const Value& gen, const Value& pubinfo)
{
    // Without a talent, or with an id the table lacks, the texts say so and exist stays false.
    const auto row = gen["talentID"] == nullptr ? Value() : pubinfo["talentInfo"][gen["talentID"].toText()];
    if (!row) {
        const auto none = LanguageInfo::text("noTalentTip");
        return { false, none, "<font size='20'>" + LanguageInfo::text("usetool_notalent_info") + "</font>", none };
    }
    const int level = gen["talentLevel"].toInt();
    auto effect = row["info"].toText();
    // The sign is dropped, so a ratio of -0.25 is written as 25.
    if (const auto place = effect.find("@pct@"); place != effect.npos)
        effect.replace(place, 5, std::to_string(std::abs(percentOf(row["ratio"][level].toNumber()))));
    auto desc = effect;
    // At the highest level there is no next one to pay for.
    if (level != pubinfo["maxTalentLv"].toInt())
        desc += "<br>" + LanguageInfo::text("upgradeNeed") + pubinfo["talentLvUpCost"][level].toText()
            + LanguageInfo::text("dowerNum");
    return { true,
        LanguageInfo::text("talentInfo", { { "[name]", row["name"].toText() }, { "[lv]", std::to_string(level + 1) } }),
        "<font size='20'>" + desc + "</font>", effect };
}

bool hasStrongSoul(const Value& gen, const Value& pubinfo)
{
    return gen["bearestTimes"].toInt() < pubinfo["maxBearestTimes"].toInt();
}

bool isOfToday(const Value& date) { return date && daysAfterToday(date) == 0; }

int percentOf(double ratio) { return Arithmetic::wholePart(ratio * 100); }

std::string tidyNumber(double number) { return Value(withoutStrayDigits(number)).toText(); }

}
