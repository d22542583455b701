/*
 * Turns a general's record, or a row of the table of props, into the markup shown on the detail
 * screen. Single values go through getGenDetailInfoByType, which picks a small builder by the
 * row's key and hands it the ShownGeneral; the other public functions build longer texts from the
 * same helpers. The table shownStats ties the sums, the breakdown and the prop bonuses to the same
 * three figures in the same order. The levels of generals and the level requirements of props
 * count from 0 in the data and are shown plus 1. Nothing here changes the general, so the calls
 * can come in whatever order.
 */
#include "detailTexts.h"

#include "app/LanguageInfo.h"
#include "module/shell/lookUps.h"
#include "services/CalculateColor.h"
#include "services/Utilities.h"
#include "words/figures.h"
#include "words/words.h"

#include <map>

namespace game::detailTexts {

namespace {

// The names are joined with prefixes such as "p", "ori", "add" and "max" to reach the fields of
// the figures, so they must match the data exactly. The order of the rows is the order of the
// lines on screen. A further row would enter the sum of powerText and the breakdown, but
// getGenDetailInfoByType lists its stat keys itself.
constexpr struct {
    const char* name; // the row's key; also part of its label's key and its fields' names
    const char* added; // the field of a prop that adds to it
} shownStats[] { { "gongji", "addAttack" }, { "fangyu", "addDefense" }, { "sudu", "addSpeed" } };

std::string statLabel(const std::string& stat) { return LanguageInfo::text("genDetail" + stat); }

std::string inColor(const std::string& text, std::uint32_t color)
{
    return "<font color='" + getRGBStr(color) + "'>" + text + "</font>";
}

std::string unknownValue() { return LanguageInfo::text("genList_genStatus_unknow"); }

// Several builders ask this first, because a free general's master, post and loyalty are shown as
// unknown whatever his record still holds.
bool isInTheWild(const ShownGeneral& general) { return general.record["unem"].toInt() == Standing::free; }

std::string masterText(const ShownGeneral& general)
{
    // The master is looked up among the records of the same owner. A free general, or a master who
    // isn't found there, gives the unknown text; a player as master is covered by lordsUid
    // instead.
    const auto master = generalRecord(general.record["masterID"], general.owner);
    return !isInTheWild(general) && master ? generalName(generalRow(master["id"])) : unknownValue();
}

std::string levelText(const ShownGeneral& general)
{
    constexpr int capOfFirstChapter = 24;
    const auto exp = general.record["exp"], thresholds = pubinfo()["levelExp"];
    const int level = BaseFun::GetLevel(exp, thresholds);
    // The cap is compared with the level counted from 0: while "0.isTwo" is 0, level 24 is the
    // last one and is shown as 25 with the text for the highest level.
    const int cap = playerData("0.isTwo").toInt() == 0 ? capOfFirstChapter : pubinfo()["maxLevel"].toInt();
    // The second test also protects the lookup below: without a threshold for the next level there
    // is no needed experience to work out.
    if (level == cap || !thresholds.has(level + 1))
        return std::to_string(level + 1) + LanguageInfo::text("gendetails_maxLevel");
    // thresholds[level + 1] is the total for the next level, so the difference is what is still
    // lacking. With 700 of 1000 points, @totalexp is 700 and @needexp is 300.
    return std::to_string(level + 1)
        + LanguageInfo::text("gendetails_exp",
            { { "@totalexp", exp.toText() },
                { "@needexp", Value(thresholds[level + 1].toNumber() - exp.toInt()).toText() } });
}

std::string postText(const ShownGeneral& general)
{
    if (isInTheWild(general))
        return unknownValue();
    // The post is an index into two lists, the post names of the general's type and the life
    // bonuses, so both need an entry for it.
    const int post = general.record["post"].toInt();
    return tableData("postConProp")["pt" + general.row["gtype"].toText()][post].toText()
        + LanguageInfo::text("gendetail_maxlife", { { "@value@", pubinfo()["offMaxLife"][post].toText() } });
}

std::string lifeText(const ShownGeneral& general)
{
    const auto life = general.record["life"], most = general.record["maxLife"];
    // A maximum of 0 or less counts as an empty share, which avoids a division by zero. The share
    // is scaled to 144 for the colour: 50 of 200 life gives 0.25 and so 36.
    const double share = most.toNumber() > 0 ? life.toNumber() / most.toNumber() : 0;
    return inColor(life.toText(), CalculateColor::wheelColor(Value(144 * share).toInt())) + "/" + most.toText();
}

std::string powerText(const ShownGeneral& general)
{
    // Adds up the three stats on both sides of the slash. The present values come from the
    // equipment figures, the maximums from the general's row of people.
    double present = 0, most = 0;
    for (const auto& stat : shownStats) {
        present += general.equipment[std::string("p") + stat.name].toNumber();
        most += general.people[std::string("max") + stat.name].toNumber();
    }
    return genRules::tidyNumber(present) + "/" + genRules::tidyNumber(most);
}

std::string statText(const ShownGeneral& general, const std::string& stat)
{
    constexpr std::uint32_t green = 0x00FF00, red = 0xFF0000, white = 0xFFFFFF;
    const double present = general.equipment["p" + stat].toNumber(), base = general.equipment["ori" + stat].toNumber();
    // The colour compares the present value with the one before additions: higher is green, lower
    // red, equal white. The maximum turns green as soon as something is added to it.
    const auto color = present > base ? green : present < base ? red : white;
    const auto mostColor = general.people["addmax" + stat].toNumber() ? green : white;
    return filledText("genDetails_genAtti", // the text has the "#" of the colours
        { { "cl1", getRGBStr(color).substr(1) }, { "cl2", getRGBStr(mostColor).substr(1) }, { "@num", present },
            { "@maxnum", general.people["max" + stat] } });
}

std::string GetIsPossessed(const ShownGeneral& general)
{
    const auto possessed = general.equipment["possessed"];
    // Level 0 means he is not possessed, and then the ratio isn't read at all.
    if (possessed["level"].toInt() == 0)
        return LanguageInfo::text("gendetails_pointlimit");
    const auto percent = std::to_string(genRules::percentOf(possessed["ratio"].toNumber()));
    // For these two kinds the level is filled with an empty text, as the name and the percentage
    // say everything. The pirate is tested first and isPirate is kept to choose between the two
    // names.
    if (const bool isPirate = genRules::isWohuaGen(general.record); isPirate || genRules::isPuppet(general.record))
        return LanguageInfo::text("gendetails_possessedTip",
            { { "@lv级", "" },
                { "@name", LanguageInfo::text(isPirate ? "genDetails_wohuaHelpTitle" : "gendetails_leihua") },
                { "@per", percent } });
    return LanguageInfo::text("gendetails_possessedTip",
        { { "@lv", general.record["possessed"]["level"].toText() },
            { "@name", LanguageInfo::text(isOfficial(general.row) ? "gendetails_mohua" : "gendetails_kuanghua") },
            { "@per", percent } });
}

std::string GetLigenName(const ShownGeneral& general, int page, int slot)
{
    // An empty key marks a slot without a follower, so no row is looked up for it.
    const auto key = general.follower(page, slot);
    return key.empty() ? LanguageInfo::text("genList_noMaster") : generalName(generalRow(key));
}

std::string statDetails(const ShownGeneral& general, const std::string& stat)
{
    constexpr const char* possessions[] { "gendetails_kuanghua", "gendetails_mohua", "gendetails_leihua",
        "genDetails_wohuaHelpTitle" };
    // Explains the total as (base + props) * possession + pet, leaving out each term that has no
    // effect. With nothing worn, a ratio of 1 and no pet, only the total and the base remain.
    const auto& figures = general.equipment;
    const auto worn = figures["add" + stat], ratio = figures["possessed"]["ratio"],
               ofPet = figures["wochong"]["add" + stat];
    std::vector<Field> parts;
    // The pieces to drop are listed ahead of the single placeholders they contain. If @propsN@
    // were filled first, the longer pattern would no longer be found. The brackets go together
    // with the props, since a lone base needs none.
    if (worn.toNumber() == 0)
        parts = { { "(", "" }, { ")", "" }, { " + @propsN@@propNum@", "" } };
    // A ratio up to 1 multiplies nothing worth showing; this covers a missing possession, whose
    // ratio reads as 0.
    if (ratio.toNumber() <= 1)
        parts.push_back({ " * @posseN@@posseNum@", "" });
    if (ofPet.toNumber() == 0)
        parts.push_back({ " + @wochongN@@wochongNum@", "" });
    // The type is clamped to 0 to 3, so a value outside the list takes the nearest name instead of
    // reading past the array.
    parts.insert(parts.end(),
        { { "@name@", statLabel(stat) }, { "@total@", figures["p" + stat] },
            { "@baseN@", LanguageInfo::text("genDetails_baseAtti") }, { "@baseNum@", figures["ori" + stat] },
            { "@propsN@", LanguageInfo::text("genDetails_propsAtti") }, { "@propNum@", worn },
            { "@posseN@", LanguageInfo::text(possessions[std::clamp(figures["possessed"]["type"].toInt(), 0, 3)]) },
            { "@posseNum@", genRules::tidyNumber(ratio.toNumber()) },
            { "@wochongN@", LanguageInfo::text("genDetails_wochongAtti") }, { "@wochongNum@", ofPet } });
    return filledText("genDetails_genAttiDetail", parts);
}

// An amount of 0 gives no text, so callers can append the result without testing. Without a unit
// the sign is dropped, with one it stays: -5 gives "5", but -5 with "%" gives "-5%".
std::string GetEquipAddStr(const std::string& label, int amount, const std::string& unit = "")
{
    if (amount == 0)
        return "";
    return LanguageInfo::text("gendetails_equipadd",
        { { "@name", label }, { "@value", Value(unit.empty() ? std::abs(double(amount)) : amount).toText() + unit } });
}

std::string propLimits(const Value& prop)
{
    // A level of 0 means no requirement, and 9 is shown as 10. For the sex only 1 and 2 are
    // limits; other values let everyone use the prop.
    const int level = prop["level"].toInt(), sex = prop["par1"].toInt();
    std::string limits = level ? LanguageInfo::text("shopLevle") + Value(level + 1.0).toText() : "";
    if (sex == 1 || sex == 2)
        limits += (level ? "、" : "") + LanguageInfo::text(sex == 1 ? "sexuality0" : "sexuality1");
    // The line break belongs to the limits, so a prop without limits leaves no blank line in
    // propDetail.
    return limits.empty() ? "" : inColor(LanguageInfo::text("gendetails_equiplimit") + limits, 0x00FFFF) + "<br>";
}

std::string propGains(const Value& prop)
{
    // The first gain found wins: experience hides life, and life hides the three stats.
    if (prop["addExp"].toInt())
        return GetEquipAddStr(LanguageInfo::text("genDetailJingyan"), prop["addExp"].toInt(), "%");
    if (prop["addLife"].toInt())
        return GetEquipAddStr(LanguageInfo::text("genDetailtili"), prop["addLife"].toInt());
    std::string gains;
    // Stats are shown as a fifth of the stored number, cut to a whole: 12 gives 2, and 4 gives 0
    // and therefore no text.
    for (const auto& [stat, added] : shownStats)
        gains += GetEquipAddStr(statLabel(stat), prop[added].toInt() / 5);
    return gains;
}

}

std::string getGenDetailInfoByType(const std::string& key, const ShownGeneral& general, int followerPage)
{
    using Shown = const ShownGeneral&;
    // Built on the first call and kept for later ones. The values are plain function pointers, so
    // a lambda in this table can't capture anything and must take all it needs from the general.
    static const std::map<std::string, std::string (*)(Shown)> values {
        { "junzhu", &masterText },
        { "chengchi", [](Shown he) { return cityRow(he.record["cityID"])["name"].toText(); } },
        { "pinjie", [](Shown he) { return inColor(he.quality.name, he.quality.color) + "  " + he.quality.desc; } },
        { "dengji", &levelText },
        { "zhongcheng", [](Shown he) { return isInTheWild(he) ? unknownValue() : he.record["loyalty"].toText(); } },
        { "zhuangtai", [](Shown he) { return pubinfo()["genStatusArr"][he.record["unem"].toInt()].toText(); } },
        { "gongxun", [](Shown he) { return he.record["mer"].toText(); } },
        { "tianfu", [](Shown he) { return he.talent.name; } },
        { "tianfuName", [](Shown he) { return he.talent.name; } },
        { "tianfuDetail", [](Shown he) { return he.talent.desc; } },
        { "fighttoday", [](Shown he) { return genRules::attacksOfToday(he.record); } },
        { "hunpo",
            [](Shown he) {
                return LanguageInfo::text(genRules::hasStrongSoul(he.record, pubinfo()) ? "genDetails_hunpo_strong"
                                                                                        : "genDetails_hunpo_weak");
            } },
        { "guanjie", &postText },
        { "pointlimit", &GetIsPossessed },
        { "gongji", [](Shown he) { return statText(he, "gongji"); } },
        { "fangyu", [](Shown he) { return statText(he, "fangyu"); } },
        { "sudu", [](Shown he) { return statText(he, "sudu"); } },
        { "tili", &lifeText },
        { "zhanli", &powerText },
        { "juexing",
            [](Shown he) {
                return LanguageInfo::text("gendetails_awakenTip", { { "@str", he.awakening.name } });
            } },
        { "wochongTxt",
            [](Shown he) {
                // Without a pet there is no name, and the text for an empty property takes its
                // place.
                return he.equipment["wochong"]["name"].otherwise(LanguageInfo::text("emptyPropertyStr")).toText();
            } },
    };
    // Follower keys carry a number and are handled ahead of the table. Their number starts at 1
    // while slots start at 0, so the first key asks for slot 0. The page matters only here.
    if (key.starts_with("fujiang"))
        return GetLigenName(general, followerPage, numberOfKey(key) - 1);
    const auto found = values.find(key);
    return found == values.end() ? "" : found->second(general);
}

std::string lordsUid(const ShownGeneral& general)
{
    const auto& record = general.record;
    // Free generals and those who don't belong to a lord have no player to name, so callers must
    // expect an empty uid.
    if (isInTheWild(general) || !isLordsGeneral(record))
        return "";
    // In a lord's own data, the master -1 is that lord.
    const bool isOwners = record["unem"].toInt() == Standing::serving || record["masterID"] == -1;
    return isOwners ? general.owner : record["masterID"].toText();
}

std::string attributeDetails(const ShownGeneral& general)
{
    std::string lines;
    for (const auto& stat : shownStats)
        lines += (lines.empty() ? "" : "<br>") + statDetails(general, stat.name);
    return lines;
}

std::string timeLeft(double seconds)
{
    // Zero and negative times give an empty text. 3725 seconds become 1 hour and 2 minutes, with
    // the last 5 seconds dropped; exactly 3600 show the hour alone, because a part that counts 0
    // is left out.
    if (seconds <= 0)
        return "";
    if (seconds < 60)
        return genRules::tidyNumber(seconds) + LanguageInfo::text("time_seconds");
    const auto part
        = [](double count, const char* unit) { return count ? Value(count).toText() + LanguageInfo::text(unit) : ""; };
    return part(std::floor(seconds / 3600), "time_hour")
        + part(std::floor(std::fmod(seconds, 3600) / 60), "time_minutes");
}

std::string propDetail(const Value& prop)
{
    return inColor(prop["name"].toText(), 0xFFEA97) + "<br>" + propLimits(prop) + propGains(prop)
        + prop["miniIntr"].otherwise("").toText();
}

// Unlike propGains, this lists the three stats even if the prop also gives experience or life, and
// doesn't mention those two.
std::string GetWeapDescribe(const Value& prop)
{
    std::string text;
    for (const auto& [stat, added] : shownStats)
        if (prop[added].toInt())
            text += statLabel(stat) + "+" + std::to_string(prop[added].toInt() / 5) + "<br>";
    return text + prop["maxIntr"].otherwise("").toText();
}

std::string GetClickPropType(int prop, const Value& pubinfo)
{
    // The products are grouped by level, and a match in one group is enough. A negative id stands
    // for no prop and matches nothing. An id in both tables counts as wine, which is tested first.
    const auto isAmong = [&](const Value& levels) {
        return prop >= 0 && std::ranges::any_of(levels.fields(), [&](const Field& level) {
            return BaseFun::holds(level.value, prop);
        });
    };
    if (isAmong(pubinfo["cellarConfv1"]["vintageProducs"]))
        return "jiu";
    return isAmong(pubinfo["alchemyConfv1"]["alchemyProducs"]) ? "dan" : "";
}

std::string GetIsJiuDanEnough(const std::string& kind, const Value& general, const Value& pubinfo, int vipLevel)
{
    // Every kind other than "jiu" is read as a pill. The chosen word is built into the field
    // names, such as "eatFruitTime" and "everyDayCanEatFruitNums".
    const bool isWine = kind == "jiu";
    const std::string food = isWine ? "Fruit" : "Dan";
    const auto date = general["eat" + food + "Time"];
    // Without a date he has not taken this kind yet, so no limit can be reached.
    if (kind.empty() || !date)
        return "";
    // The daily number and the extra of the VIP level are added as doubles, so two large integers
    // can't overflow.
    const double allowance = double(pubinfo["everyDayCanEat" + food + "Nums"].toInt())
        + pubinfo["privilegeObj"][isWine ? "privilege1" : "privilege11"]["ratio"][vipLevel].toInt();
    // A count from an earlier day is ignored. With 3 a day and 2 extra, the fifth one today brings
    // the text, while 4 still give an empty result.
    const int taken = genRules::isOfToday(date) ? general["eat" + food + "Num"].toInt() : 0;
    return allowance > taken ? "" : LanguageInfo::text(isWine ? "gendetails_wineEnough" : "gendetails_redEnough");
}

}
