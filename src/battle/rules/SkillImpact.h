#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <array>
#include <optional>
#include <string>
#include <vector>

namespace game {

/** The current records of the attacker and the defender. */
using Sides = std::array<Value, 2>;

/** Puts the sides' values for the listed keys: "life1" is the defender's life. A missing value is no number. */
std::string repSkillEffectStr(const std::string& formula, const Sides& sides, const Value& keyLists);

/** What an attack does between two members. Its formulas hold their values as they were when it was made. */
class SkillImpact {
public:
    SkillImpact(const Value& attackSkill, const Sides& sides);

    /** Takes over what a defence has against this attack. False when it has nothing. */
    bool replaceWhenCandefend(int attackIndex, const Value& defenseSkill);
    /** The computer's blows are harder to ward off. */
    void favourAttacker() { probability = "(" + probability + ") * 1.5"; }

    /** The highest drawn number at which the attack succeeds. */
    int calcRate() const;
    /** Changes the two records. */
    void apply(bool success) const;

private:
    struct Item {
        int side;
        std::string key;
        std::optional<std::string> onSuccess;
        std::optional<std::string> onFailure;
    };

    /** Takes the formulas that an effect or a defence's replacement has. */
    void reSkillEffect(const Value& block);

    Sides sides;
    bool isCorrected; // by the attacker's `probCorr`
    std::string probability = "1";
    std::vector<Item> items;
};

}
