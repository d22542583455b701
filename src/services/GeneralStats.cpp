/*
 * Works out the numbers and texts that screens show of a general from plain records: the general's
 * own, configuration rows keyed "g" plus id, and `pubinfo`. GetLigenData and GetGenEquipData each
 * build one result record, in which helpers sum contributions stat by stat under a prefix joined
 * to the stat's name. The general's own and equipment values are summed as stored and scaled by
 * shownPart afterwards. GetGenAwaken needs the record that GetLigenData returns, so that one runs
 * first. The level, skill, bag, block list and splitting functions don't depend on these records.
 */
#include "GeneralStats.h"

#include "Arithmetic.h"
#include "Cookie.h"
#include "app/LanguageInfo.h"
#include "runtime/core/App.h"

#include <numeric>

namespace game::BaseFun {

namespace {

/** One of the three stats, by its names in the results, the general's record and the configuration. */
struct Stat {
    std::string name;
    // This name is read from the general's record, `most` from a configuration row and `equipment`
    // from a prop's row.
    const char* bare;
    const char* most;
    const char* equipment;
};
const Stat stats[] = { { "gongji", "attack", "maxatk", "addAttack" }, { "fangyu", "defense", "maxdfs", "addDefense" },
    { "sudu", "speed", "maxspd", "addSpeed" } };

// Halves go up, because 0.5 is added before the floor: 12.34 gives 12.3 and 12.35 about 12.4.
double roundedToTenth(double number) { return std::floor(number * 10 + 0.5) / 10; }
// Both null and -1 mark an empty slot.
bool isFilled(const Value& id) { return id != nullptr && id != -1; }

// Changes the caller's record in place. equipmentData relies on a sum that isn't set yet counting
// as nothing.
void add(const Value& sums, const std::string& name, double number) { sums.set(name, sums[name].toNumber() + number); }

/** People who add a share of their own highest stats to a general's. */
struct Group {
    const char* node;
    // Only names the entries of the result; the general's record uses "li" + slot + "id" in each
    // group.
    std::string prefix;
    const char* counter;
    int slots;
    double ratio;
};

// Writes the row key of each slot, the number of filled slots and the added stats into `most`. For
// the node "wife", slot 1 with id 25 becomes "wife1" = "g25"; an empty slot becomes an empty text.
// The "addmax" sums run on from group to group, so the caller sets them to 0 once, before the
// first group.
void addGroup(const Value& most, const Group& group, const Value& general, const Value& generals)
{
    most.set(group.counter, 0);
    for (int slot = 0; slot < group.slots; ++slot) {
        const auto number = std::to_string(slot);
        const auto id = general[group.node]["li" + number + "id"];
        const auto key = isFilled(id) ? "g" + id.toText() : "";
        most.set(group.prefix + number, key);
        if (key.empty())
            continue;
        add(most, group.counter, 1);
        // Each person's share is cut to a whole number before it is summed: two people with 335 at
        // a ratio of 0.1 add 33 + 33 = 66, not 67.
        for (const auto& stat : stats)
            add(most, "addmax" + stat.name, std::trunc(generals[key][stat.most].toNumber() * group.ratio));
    }
}

struct Possession {
    Value type;
    Value level;
    double ratio = 1;
};

// `imking` goes before the general's own possession: 2 and 1 give a fixed type and level, and only
// otherwise is the ratio looked up by level, in gensCrazy for type 0 and in gensMagic for other
// types.
Possession possessionOf(const Value& general, const Value& pubinfo)
{
    const int king = general["imking"].toInt();
    if (king == 2)
        return { 3, 1, 10 };
    if (king == 1)
        return { 2, 1, pubinfo["imkingPer"].toNumber(1) };
    const auto possessed = general["possessed"];
    const auto type = possessed["type"], level = possessed["level"];
    return { type, level, pubinfo[type.toInt() == 0 ? "gensCrazy" : "gensMagic"][level]["ratio"].toNumber(1) };
}

/** Only a ratio of 1 for a general who is not possessed. */
Value possessedData(const Value& general, const Value& pubinfo, const Value& possessedRatio)
{
    const bool isPossessed = general["possessed"]["level"].toInt() > 0 || general["imking"].toInt() != 0;
    if (!pubinfo || !isPossessed)
        return record({ { "ratio", 1 } });
    const auto [type, level, ratio] = possessionOf(general, pubinfo);
    // The two ratios multiply: 1.5 from the tables and 1.2 for the type give 1.8.
    return record({ { "type", type }, { "level", level }, { "ratio", ratio * possessedRatio[type].toNumber(1) } });
}

// The two percentages are added before they are applied: with a highest stat of 1000, a share of
// 0.1 and 0.05 extra, the pet adds 1000 * 0.15 * 0.2 = 30. These amounts are already on the shown
// scale, so GetGenEquipData must not scale them again.
Value petData(const Value& pet, const Value& pubinfo, const Value& generals)
{
    const auto row = generals["g" + pet["li0id"].toText()];
    const int level = pet["li0level"].toInt();
    const double share = pubinfo["wochongAddPer"][level].toNumber(), extra = pet["li0Addper"].toNumber();
    const auto data = record({ { "id", pet["li0id"] }, { "name", row["x"].toText() + row["m"].toText() },
        { "level", level }, { "exp", pet["li0exp"].toInt() }, { "addPer", share }, { "addPerExtra", extra },
        { "ratio", share + extra } });
    for (const auto& stat : stats)
        data.set("add" + stat.name, roundedToTenth(row[stat.most].toNumber() * (share + extra) * shownPart));
    return data;
}

/** The prop in each of the four slots, and what all of them add. */
Value equipmentData(const Value& general, const Value& props)
{
    const auto data = record({ { "exit", 0 } });
    for (const auto* slot : { "props0", "props1", "props2", "props3" }) {
        const auto id = general[slot]["id"];
        data.set(slot, isFilled(id) ? id : "");
        if (!isFilled(id))
            continue;
        add(data, "exit", 1);
        for (const auto& stat : stats)
            add(data, "add" + stat.name, props[id][stat.equipment].toInt());
    }
    return data;
}

}

// Walks down from the top threshold. With 0, 100, 300 a value of 250.7 is cut to 250 and gives 1.
// A value below all thresholds gives 0, and so does an empty list.
int GetLevel(const Value& value, const Value& thresholds)
{
    const double reached = std::trunc(value.toNumber());
    int level = std::max(int(thresholds.size()) - 1, 0);
    while (level > 0 && thresholds[level].toNumber() > reached)
        --level;
    return level;
}

Value GetLigenData(const Value& general, const Value& generals, double assistantRatio, const Value& pubinfo)
{
    const auto most = record();
    for (const auto& stat : stats)
        most.set("addmax" + stat.name, 0);
    // Lieutenants count even without `pubinfo`, as their two slots and their ratio don't come from
    // it; the other groups take both from there.
    addGroup(most, { "lieutenant", "li", "exit", 2, assistantRatio }, general, generals);
    const auto addOthers = [&](const char* node, const char* prefix, const char* counter, const char* slots,
                               const char* ratio) {
        addGroup(most, { node, prefix, counter, pubinfo[slots].toInt(), pubinfo[ratio].toNumber() }, general, generals);
    };
    if (pubinfo) {
        addOthers("piangiang", "pian", "pianNum", "pianjiangMaxNum", "genAddPianJiangPer");
        addOthers("wife", "wife", "wifeNum", "wifeMaxNum", "genAddWifePer");
        addOthers("smallwife", "swife", "swifeNum", "smallWifeMaxNum", "genAddSmallWifePer");
    }
    const auto row = generals["g" + general["id"].toText()];
    for (const auto& stat : stats) {
        const double sum = row[stat.most].toInt() + most["addmax" + stat.name].toNumber();
        // The "Ori" value stays unscaled for GetGenAwaken, which compares it with stored stats. An
        // own 500 and 66 from others give 566 here and 113.2 as the shown maximum.
        most.set("max" + stat.name + "Ori", sum);
        most.set("max" + stat.name, roundedToTenth(sum * shownPart));
    }
    return most;
}

// Possession multiplies the general's stats and equipment, but not the pet's part. With bare 100,
// equipment 50, ratio 2 and a pet adding 3, a stat gets "ori" 20.0, plain 30, "add" 10, "padd" 20
// and "p" 30 * 2 + 3 = 63.
Value GetGenEquipData(
    const Value& general, const Value& props, const Value& pubinfo, const Value& possessedRatio, const Value& generals)
{
    const auto data = equipmentData(general, props);
    const auto possessed = possessedData(general, pubinfo, possessedRatio);
    data.set("possessed", possessed);
    const double ratio = possessed["ratio"].toNumber();
    const auto pet = general["wochong"];
    // The pet's row and percentages come from both tables, so without either one the pet is left
    // out.
    const bool hasPet = pet["liNum"].toInt() > 0 && generals && pubinfo;
    if (hasPet)
        data.set("wochong", petData(pet, pubinfo, generals));

    for (const auto& stat : stats) {
        const int bare = general[stat.bare].toInt();
        // The equipment sum has to be read here, because its entry is overwritten below with the
        // scaled value.
        const double added = data["add" + stat.name].toNumber(), whole = (bare + added) * shownPart;
        char text[32];
        std::snprintf(text, sizeof text, "%.1f", bare * shownPart);
        // This entry is a text that keeps its decimal, such as "20.0", while the other stats are
        // numbers.
        data.set("ori" + stat.name, text);
        data.set(stat.name, roundedToTenth(whole));
        data.set("add" + stat.name, std::trunc(added * shownPart));
        data.set("padd" + stat.name, std::trunc(added * ratio * shownPart));
        const double possessedWhole = roundedToTenth(whole * ratio);
        const double ofPet = data["wochong"]["add" + stat.name].toNumber();
        data.set("p" + stat.name, roundedToTenth(possessedWhole + ofPet));
    }
    return data;
}

// Adds up the highest stats and takes the last quality whose `from` is reached: 1300 gives index
// 2, from 1200. The index rises with quality while the number in the text key falls, so index 4
// belongs to gen_type0.
Quality GetGenNameColor(const Value& row)
{
    const struct {
        int from; // the three highest stats together
        std::uint32_t color;
        std::string key;
    } qualities[] = { { 0, 0xFFFFFF, "gen_type4" }, { 900, 0x00FF00, "gen_type3" }, { 1200, 0x00FFFF, "gen_type2" },
        { 1500, 0xFF00FF, "gen_type1" }, { 1800, 0xFFFF00, "gen_type0" } };
    int sum = 0;
    for (const auto& stat : stats)
        sum += row[stat.most].toInt();
    int index = std::size(qualities) - 1;
    while (index > 0 && qualities[index].from > sum)
        --index;
    const auto& [from, color, key] = qualities[index];
    const auto& texts = LanguageInfo::getInstance().info;
    return { color, texts[key].toText(), texts[key + "_desc"].toText(), index };
}

// Compares both sides unscaled and over all three stats together: 450 present out of 600 is a
// degree of 75.
Awakening GetGenAwaken(const Value& general, const Value& most, const Value& pubinfo)
{
    double present = 0, highest = 0;
    for (const auto& stat : stats) {
        present += general[stat.bare].toNumber();
        highest += most["max" + stat.name + "Ori"].toNumber();
    }
    const int degree = Arithmetic::wholePart(present / highest * 100);
    return GetGenAwakenByDegree(degree, pubinfo["limitAbility"], pubinfo["limitChinise"]);
}

// Unlike in GetLevel, a limit is where its name ends: with 30, 60, 100 a degree of 45 gives index
// 1 and 60 already gives 2. The last limit is not compared, so the index stays within the list.
Awakening GetGenAwakenByDegree(int degree, const Value& limits, const Value& names)
{
    degree = std::min(degree, 100);
    int index = 0;
    while (index + 1 < int(limits.size()) && limits[index].toNumber() <= degree)
        ++index;
    return { names[index].toText(), degree, index };
}

// Skill 40 is bit 9 of word 1, as 40 = 31 + 9. A negative number is refused before it can become
// an index or a shift.
bool caseCanUseSkill(const Value& words, int skill)
{
    constexpr int skillsOfWord = 31;
    return skill >= 0 && (words[skill / skillsOfWord].toInt() >> skill % skillsOfWord & 1);
}

// A name without "prop" in it counts as 0 before the bag is looked at. Several entries of the same
// prop are summed.
int GetPropNum(const std::string& prop, const Value& bag)
{
    if (prop.find("prop") == prop.npos)
        return 0;
    int number = 0;
    for (const auto& [key, entry] : bag.fields())
        if (entry["id"] == prop)
            number += entry["number"].toInt();
    return number;
}

bool GetBlackByUid(const Value& uid)
{
    const auto blocked = Cookie::getInstance().cookie["chatroomblacklist"].items();
    return std::any_of(blocked.begin(), blocked.end(), [&](const auto& entry) { return entry["uid"] == uid; });
}

std::vector<int> SplitInt(int total, int parts)
{
    if (parts <= 0)
        throw Error("不能把一个整数分成0份");
    auto& random = app().random;
    std::vector<double> weights(parts);
    for (auto& weight : weights)
        weight = 1 - random.fraction(); // never 0
    // Greater than 0, since no weight is 0, so the division below is sound.
    const double sum = std::accumulate(weights.begin(), weights.end(), 0.0);
    std::vector<int> result;
    for (const double weight : weights)
        result.push_back(static_cast<int>(total * weight / sum));
    // Cutting the shares leaves a remainder, which goes to one random part to keep the total
    // exact: 10 by weights 0.5, 0.25, 0.25 gives 5, 2, 2, and one of them gets the missing 1.
    result[random.below(parts)] += total - std::accumulate(result.begin(), result.end(), 0);
    return result;
}

}
