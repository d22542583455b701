#pragma once

#include "battle/DuelDisplay.h"

namespace game {

/** One entry of the skill-choice window: a skill, a group of skills, or the surrender ("pull back"). */
struct ChoiceEntry {
    std::string name;
    std::string details; // shown when the entry is tapped
    int sIndex = SkillTable::none; // the skill's number; `SkillTable::none` for a group
    bool stateLocked = false; // shown, but cannot be chosen
    std::vector<ChoiceEntry> childList;

    // For skills only.
    int priority = 0;
    int rate = 0;
    int nowUseNum = 0;
    int maxUseNum = 0; // 0 for no limit
    bool canBlockVisible = false; // the opponent has sealed the skill

    bool isSkill() const { return sIndex >= 0; }
    bool isGroup() const { return sIndex == SkillTable::none; }
    /** What `rate` is the chance of: "hit", "defense" or "dodge". */
    std::string rateName() const;
};

/** The top-level entries: the basic skills, and for an attack also the groups and the surrender, as the war allows. */
std::vector<ChoiceEntry> choiceEntries(const Duel& duel, const SkillOffer& offer, const Value& texts);

}
