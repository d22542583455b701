#pragma once

#include "PlayScripts.h"

#include "battle/player/Round.h"
#include "battle/rules/WarObject.h"

namespace game {

/** Builds one round from the motions of an exchange, linking each reaction to the motion that causes it. */
class ExchangeRound {
public:
    Round playMovieRound;
    int playRoundDelay = 0; // frames

    /** Adds the fighter's motion, followed by his death if he does not survive. */
    void createSingleRoundUnit(const PlayMotion& step, const DuelMember& fighter, const DuelMember& defender);

private:
    int attackRpIndex = -1; // index of the unit that attacks
    int responseHitIndex = 0; // index of the last unit that is hit, defends or dodges
};

/** A fixed duel of two fighters that runs without the rules, for inspecting the fighters' art. */
std::vector<Round> demonstrationRounds();

}
