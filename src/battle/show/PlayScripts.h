#pragma once

#include "ClipTable.h"

#include <variant>

namespace game {

/** A fighter moves: the one in whose list the step stands. */
struct PlayMotion {
    enum class When { now, response, delay };

    std::string motionName;
    When whenType = When::now;
    int delay = 0; // frames by which the whole round starts later
    bool caseDamage = false; // deals the blow that later motions answer
    bool checkDie = false; // the fighter falls afterwards, if his life has run out
};

/** The effect clips of a skill. */
struct ShowMovie {
    int skill;
};

/** A word floats up from a fighter. */
struct ShowGrain {
    std::string grainName;
    PlaySide posType;
    int delay = 0; // frames
    bool isSkillName = false;
};

/** What a fighter has lost or won of his life floats up from him. */
struct ShowHPChange {
    PlaySide HPType;
    int delay = 0; // frames
};

struct PlayStep {
    /** Of the attacker's skill. */
    enum class Outcome { any, success, fail };

    std::variant<PlayMotion, ShowMovie, ShowGrain, ShowHPChange> action;
    Outcome If = Outcome::any;

    bool caseTerm(bool success) const { return If == Outcome::any || (If == Outcome::success) == success; }
};

/** How the use of a skill is shown. */
struct PlayScript {
    std::vector<PlayStep> playMovie0; // for the attacker
    std::vector<PlayStep> playMovie1; // for the defender
    bool replace = false; // as an answer, the skill adds its steps for the defender to those of the attack

    /** Adds the steps of the defender's skill. An attack without steps for the defender takes none. */
    void replacePlayObj(const PlayScript& answer);
};

/** The script of each skill, by the skill's index. */
const std::map<int, PlayScript>& pubSkillObj();

}
