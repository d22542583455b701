/*
 * Builds rounds for the battle player, from the script steps of an exchange or as a fixed
 * demonstration. A unit that responds names the unit it waits for by its index in the round, along
 * with the points in that motion that trigger it. Steps must therefore be added in order, a blow
 * before its answer.
 */
#include "ExchangeRound.h"

namespace game {

namespace {

RoundUnit::Parameters answerTo(int blow)
{
    return { .rpActIndex = std::to_string(blow), .node = { "hit", "hit_finish" } };
}

RoundUnit::Parameters afterThe(const std::string& motion) { return { .rpActIndex = motion, .node = { "end" } }; }

Round blowOn(const char* target, const char* attacker, const char* attack, const char* answer)
{
    return { { .who = attacker, .Do = attack, .par = { .target = { target } } },
        { .who = target, .Do = answer, .when = When::RESPONSE, .par = answerTo(0) } };
}

}

void ExchangeRound::createSingleRoundUnit(const PlayMotion& step, const DuelMember& fighter, const DuelMember& defender)
{
    const bool waits = step.whenType == PlayMotion::When::response;
    // The whole round has one delay, taken from the last step that doesn't wait. The delay of a
    // waiting step is ignored.
    if (!waits)
        playRoundDelay = step.delay;

    // The size before the push is the index that the new unit will have.
    const int nowRpIndex = static_cast<int>(playMovieRound.size());
    RoundUnit unit { fighter.getWho(), step.motionName, waits ? When::RESPONSE : When::NOW, fighter.getClassName() };
    if (step.caseDamage) {
        attackRpIndex = nowRpIndex;
        unit.par.target = { defender.getWho() };
    }
    if (unit.Do == Motion::HIT || unit.Do == Motion::DODGE || unit.Do == Motion::DEFENSE) {
        responseHitIndex = nowRpIndex;
        unit.par = answerTo(attackRpIndex);
    }
    playMovieRound.push_back(unit);

    // A fatal blow adds the death after the motion just pushed. With the attack at 0 and a waiting
    // hit at 1, the death waits for the end of "1.hit_finish"; without waiting it would name just
    // "1".
    if (step.checkDie && fighter.nowObj["life"].toNumber() <= 0)
        playMovieRound.push_back({ unit.who, Motion::DIE, When::RESPONSE, unit.className,
            afterThe(std::to_string(responseHitIndex) + (waits ? ".hit_finish" : "")) });
}

std::vector<Round> demonstrationRounds()
{
    using namespace Motion;
    constexpr const char *left = "team0.mem0", *right = "team1.mem0";
    std::vector<Round> rounds;
    for (const char* fighter : { left, right })
        rounds.push_back({ { .who = fighter, .Do = COME_IN, .className = "fighterg1" } });
    for (int pass = 0; pass < 4; ++pass) {
        // The target comes first in the arguments, so the right fighter strikes first, and the
        // four passes give eight blows.
        rounds.push_back(blowOn(left, right, ATTACK, DEFENSE));
        rounds.push_back(blowOn(right, left, ATTACK, DEFENSE));
    }
    rounds.push_back(blowOn(right, left, SUPER_COMBO, DEFENSE));
    rounds.push_back(blowOn(left, right, SUPER_COMBO, HIT));
    // In the last round the hit on the left fighter is unit 1, so his death follows its finish.
    rounds.back().push_back({ .who = left, .Do = DIE, .when = When::RESPONSE, .par = afterThe("1.hit_finish") });
    rounds.push_back({ { .who = right, .Do = VICTORY } });
    return rounds;
}

}
