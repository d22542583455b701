#pragma once

#include "ClipTable.h"

#include <variant>

namespace game {

/** A motion of the fighter whose list contains this step. */
struct PlayMotion {
    enum class When { now, response, delay };

    std::string motionName;
    When whenType = When::now;
    int delay = 0; // frames by which the whole round starts later
    bool caseDamage = false; // this is the blow that later motions respond to
    bool checkDie = false; // the fighter dies afterwards if he has no life left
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

/** The fighter's change of life floats up from him. */
struct ShowHPChange {
    PlaySide HPType;
    int delay = 0; // frames
};

struct PlayStep {
    /** The outcome of the attacker's skill for which the step is played. */
    enum class Outcome { any, success, fail };

    std::variant<PlayMotion, ShowMovie, ShowGrain, ShowHPChange> action;
    Outcome If = Outcome::any;

    bool caseTerm(bool success) const { return If == Outcome::any || (If == Outcome::success) == success; }
};

/** How the use of a skill is shown. */
struct PlayScript {
    std::vector<PlayStep> playMovie0; // for the attacker
    std::vector<PlayStep> playMovie1; // for the defender
    bool replace = false; // a defence skill: its `playMovie1` is appended to the attack's

    /** Appends the steps of the defender's skill, unless the attack has no steps for the defender. */
    void replacePlayObj(const PlayScript& answer);
};

/** The script of each skill, by the skill's index. */
const std::map<int, PlayScript>& pubSkillObj();

}
