#pragma once

#include "battle/DuelDisplay.h"

namespace game {

/** One entry of the skill-choice window: a skill, a group of skills, or the pull-back. */
struct ChoiceEntry {
    std::string name;
    std::string details; // shown at a tap
    int sIndex = SkillTable::none; // none for a group
    bool stateLocked = false; // it shows, but cannot be chosen
    std::vector<ChoiceEntry> childList;

    // Of skills.
    int priority = 0;
    int rate = 0;
    int nowUseNum = 0;
    int maxUseNum = 0; // 0 for no limit
    bool canBlockVisible = false; // it is sealed

    bool isSkill() const { return sIndex >= 0; }
    bool isGroup() const { return sIndex == SkillTable::none; }
    /** What the rate is a chance of: "hit", "defense" or "dodge". */
    std::string rateName() const;
};

/** The first level: the basic skills, and for an attack the groups and the pull-back that the war allows. */
std::vector<ChoiceEntry> choiceEntries(const Duel& duel, const SkillOffer& offer, const Value& texts);

}
