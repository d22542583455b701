#pragma once

#include "game.h"
#include "runtime/data/Value.h"

/**
 * What screens show of a general. `general` is its record in the player's data, `generals` and `props` are
 * configuration tables, `pubinfo` is the table of that name.
 */
namespace game::BaseFun {

/** Attack, defence and speed are shown as this share of the stored value. */
constexpr double shownPart = 0.2;

struct Quality {
    std::uint32_t color = 0;
    std::string name;
    std::string desc;
    int index = 0; // from 0, the lowest, to 4
};

struct Awakening {
    std::string name;
    int degree = 0; // up to 100
    int index = 0;
};

/** The last of the ascending thresholds that the value has reached. A general's level is one more. */
int GetLevel(const Value& value, const Value& thresholds);

/** Highest attack, defence and speed (gongji, fangyu, sudu), with what lieutenants and, by `pubinfo`, others add. */
Value GetLigenData(const Value& general, const Value& generals, double assistantRatio, const Value& pubinfo = nullptr);

/** Present attack, defence and speed, with equipment and, by `pubinfo`, possession (p...) and the pet. */
Value GetGenEquipData(const Value& general, const Value& props, const Value& pubinfo = nullptr,
    const Value& possessedRatio = nullptr, const Value& generals = nullptr);

/** By the general's row in the configuration. */
Quality GetGenNameColor(const Value& row);

/** How far a general has come, out of what GetLigenData gives. */
Awakening GetGenAwaken(const Value& general, const Value& most, const Value& pubinfo);
Awakening GetGenAwakenByDegree(int degree, const Value& limits, const Value& names);

/** Each word of the list holds the bits of 31 skills. */
bool caseCanUseSkill(const Value& words, int skill);

/** How many of a prop lie in the player's bag. */
int GetPropNum(const std::string& prop, const Value& bag);

/** Whether the current player has blocked this one. */
bool GetBlackByUid(const Value& uid);

/** Random whole numbers that add up to the total. */
std::vector<int> SplitInt(int total, int parts);

}
