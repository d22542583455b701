/*
 * Reads a recovery timer and a daily count from a general's record, and a limit from a privilege's
 * row.
 */
#include "generalTimes.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

int IsGenMaimed(const Value& general)
{
    const auto end = general["canfeiEndTime"];
    const double left = end ? secondsUntil(end) : 0;
    // The cap keeps the cast within a 32-bit int, which ends at 2147483647. Fractions are dropped:
    // 1.9 seconds give 1.
    return left > 0 ? static_cast<int>(std::min(left, 2e9)) : 0;
}

std::string GetGenAttotherTime(const Value& general)
{
    const auto day = BaseFun::CreateDate(general["attotherNewtime"].toText()).utcDay();
    const bool counts = general["attotherNew"] && day >= ConstInfo::getInstance().GET_SYSTEMTIME().utcDay();
    return counts ? general["attotherNew"].toText() : "0";
}

std::string GetGenAttOtherMaxTime(const Value& privilege, int vipLevel)
{
    // A negative ratio means no limit, whereas 0 is a real limit.
    const int most = privilege["ratio"][vipLevel].toInt();
    return most < 0 ? LanguageInfo::text("nolimitTip") : std::to_string(most);
}

}
