/*
 * Describes for each skill which motions, clips, words and life changes are played, as data that
 * other code can walk through. Small helpers build single steps, larger ones build the scripts
 * that several skills share, and a table maps the skill index to the result. A step may depend on
 * whether the attacker's skill succeeded, so one script holds both courses and caseTerm picks
 * between them. The defender's skill has its own script, which replacePlayObj appends to the
 * attack's.
 */
#include "PlayScripts.h"

namespace game {

/** Shorthands for the table of scripts below. */
namespace scriptWords {

using enum PlaySide;
using When = PlayMotion::When;

constexpr int usualDelay = 10; // frames before a word or a number shows

// Both wrappers keep the action but replace the outcome the step had, so in nested calls the
// outermost wrapper decides.
PlayStep onSuccess(const PlayStep& step) { return { step.action, PlayStep::Outcome::success }; }
PlayStep onFailure(const PlayStep& step) { return { step.action, PlayStep::Outcome::fail }; }

PlayStep clip(int skill) { return { ShowMovie { skill } }; }
PlayStep life(PlaySide side, int delay = usualDelay) { return { ShowHPChange { side, delay } }; }

PlayStep name(int skill, PlaySide side = attack, const std::string& ending = "")
{
    // Skill 6 gives "s6Name"; the ending marks a variant, as in "s0Nameshibai".
    return { ShowGrain { "s" + std::to_string(skill) + "Name" + ending, side, 0, true } };
}

PlayStep state(const char* word, PlaySide side, int delay = usualDelay)
{
    return onSuccess({ ShowGrain { word, side, delay } });
}

// state() yields a step for success, which onFailure turns into one for failure.
PlayStep noEffect(PlaySide side, int delay = usualDelay) { return onFailure(state("ineffect", side, delay)); }

// The reaction is tied to the attacker's blow rather than to a delay. The death check is set for
// defending and dodging too, not only for being hit.
PlayStep answer(const char* motion) { return { PlayMotion { motion, When::response, 0, false, true } }; }
// Unlike wound, this has no death check, so it suits skills that hinder without taking life.
PlayStep flinch(int delay) { return { PlayMotion { "hit", When::delay, delay } }; }
PlayStep wound(int delay) { return { PlayMotion { "hit", When::delay, delay, false, true } }; }
PlayStep leave() { return onSuccess({ PlayMotion { "go_out", When::delay, 15 } }); }

PlayScript strike(int skill, const char* motion)
{
    // caseDamage marks the attacker's motion as the blow that the defender's "hit" responds to.
    // Without it the response would have no cause to be linked to.
    return { { name(skill), { PlayMotion { motion, When::now, 0, true } } }, { onSuccess(answer("hit")) } };
}

/** The outcome is that of the attack: if it succeeds, the defence has failed ("shibai"). */
PlayScript plainAnswer(int skill, const char* motion)
{
    // The attacker's list stays empty, as these steps only join an attack. Skill 35 answered by
    // skill 0 gives the defender "hit" and "s0Nameshibai" on success, but "s0Name" and the
    // "defense" motion on failure.
    return { {},
        { onFailure(name(skill, defense)), onSuccess(name(skill, defense, "shibai")), onFailure(answer(motion)) },
        true };
}

PlayScript quickDodge(int skill)
{
    // Differs from plainAnswer by the effect clip, which also plays only if the attack fails.
    return { {},
        { onFailure(answer("dodge")), onFailure(name(skill, defense)), onSuccess(name(skill, defense, "shibai")),
            onFailure(clip(skill)) },
        true };
}

PlayScript strengthen(int skill, const char* word) { return { { clip(skill), name(skill), state(word, attack) } }; }
PlayScript heal(int skill) { return { { clip(skill), name(skill), noEffect(attack), life(attack) } }; }

PlayScript weaken(int skill, const char* word, int hitDelay)
{
    return { { name(skill), clip(skill) }, { onSuccess(wound(hitDelay)), state(word, defense), noEffect(defense) } };
}

PlayScript hinder(int skill, const char* word, int hitDelay)
{
    return { {}, { onSuccess(flinch(hitDelay)), name(skill), noEffect(defense), clip(skill), state(word, defense) } };
}

}

void PlayScript::replacePlayObj(const PlayScript& answer)
{
    // A skill the attacker uses on himself, such as 10, has no steps for the defender, so a
    // defence must not be shown against it. The answer's steps come after the attack's own.
    if (answer.replace && !playMovie1.empty())
        playMovie1.insert(playMovie1.end(), answer.playMovie1.begin(), answer.playMovie1.end());
}

const std::map<int, PlayScript>& pubSkillObj()
{
    using namespace scriptWords;
    // Built once, on the first call, and shared from then on. The scripts are const, so a caller
    // copies one before joining a defence to it. The first list belongs to the attacker and the
    // second to the defender: in 36 the attacker leaves, in 37 the defender does, and in 38 both
    // are wounded and both are checked for death.
    static const std::map<int, PlayScript> table {
        { 0, plainAnswer(0, "defense") },
        { 1, plainAnswer(1, "dodge") },
        { 2, strike(2, "super_combo") },
        { 3, quickDodge(3) },
        { 4, quickDodge(4) },
        { 5, quickDodge(5) },
        { 6, { { clip(6), name(6), noEffect(attack), onSuccess(life(attack)) } } },
        { 7, { { clip(7), name(7), noEffect(attack), state("hit_up_5", attack) } } },
        { 8, { {}, { onSuccess(flinch(16)), clip(8), name(8), noEffect(defense), state("hit_down_5", defense, 16) } } },
        { 9,
            { {},
                { onSuccess(wound(15)), name(9), clip(9), noEffect(defense), onSuccess(life(attack, 15)),
                    onSuccess(life(defense, 15)) } } },
        { 10, strengthen(10, "attack_up_5") },
        { 11, strengthen(11, "attack_up_10") },
        { 12, strengthen(12, "attack_up_15") },
        { 13, strengthen(13, "defense_up_5") },
        { 14, strengthen(14, "defense_up_10") },
        { 15, strengthen(15, "defense_up_15") },
        { 16, strengthen(16, "speed_up_5") },
        { 17, strengthen(17, "speed_up_10") },
        { 18, strengthen(18, "speed_up_15") },
        { 19, heal(19) },
        { 20, heal(20) },
        { 21, heal(21) },
        { 22, weaken(22, "attack_down_4", 15) },
        { 23, weaken(23, "attack_down_8", 15) },
        { 24, weaken(24, "attack_down_12", 20) },
        { 25, weaken(25, "defense_down_4", 12) },
        { 26, weaken(26, "defense_down_8", 20) },
        { 27, weaken(27, "defense_down_12", 15) },
        { 28, weaken(28, "speed_down_4", 15) },
        { 29, weaken(29, "speed_down_8", 15) },
        { 30, weaken(30, "speed_down_12", 15) },
        { 31, { { name(31), clip(31) }, { onSuccess(wound(24)), noEffect(defense) } } },
        { 32, hinder(32, "skill_pause_3", 16) },
        { 33,
            { {},
                { onSuccess(wound(16)), name(33), clip(33), noEffect(attack), noEffect(defense),
                    onSuccess(life(defense, 12)), onSuccess(life(attack, 12)) } } },
        { 34, hinder(34, "attack_pause_3", 12) },
        { 35, strike(35, "attack") },
        { 36, { { leave(), name(36), noEffect(attack), clip(36) } } },
        { 37, { { noEffect(defense), name(37), clip(37) }, { leave() } } },
        { 38,
            { { wound(18), name(38), noEffect(attack, 20), clip(38), life(attack, 20) },
                { wound(18), life(defense, 20), noEffect(defense, 20) } } },
    };
    return table;
}

}
