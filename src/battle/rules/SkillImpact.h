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

/** Replaces the listed keys in a formula by the sides' values: "life1" is the defender's life. A missing one is NaN. */
std::string repSkillEffectStr(const std::string& formula, const Sides& sides, const Value& keyLists);

/** The effect of one attack on two members. Their values are put into the formulas before anything is applied. */
class SkillImpact {
public:
    SkillImpact(const Value& attackSkill, const Sides& sides);

    /** Replaces formulas by those that the defence skill has for this attack. Returns false if it has none. */
    bool replaceWhenCandefend(int attackIndex, const Value& defenseSkill);
    /** The computer's attacks are harder to defend against. */
    void favourAttacker() { probability = "(" + probability + ") * 1.5"; }

    /** The attack succeeds if the random number (0 to 99) is at most this. */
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

    /** Takes the formulas from an attack's "effect" or a defence's "reEffect". */
    void reSkillEffect(const Value& block);

    Sides sides;
    bool isCorrected; // the rate is multiplied by the attacker's "probCorr"
    std::string probability = "1";
    std::vector<Item> items;
};

}
