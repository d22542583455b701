#pragma once

#include "PlayScripts.h"

#include "battle/player/Round.h"
#include "battle/rules/WarObject.h"

namespace game {

/** Puts the motions of an exchange together into one round, in which each answers the one that causes it. */
class ExchangeRound {
public:
    Round playMovieRound;
    int playRoundDelay = 0; // frames

    /** Adds the fighter's motion, and his fall if he doesn't survive it. */
    void createSingleRoundUnit(const PlayMotion& step, const DuelMember& fighter, const DuelMember& defender);

private:
    int attackRpIndex = -1; // the unit that deals the blow
    int responseHitIndex = 0; // the last one that takes or wards off a blow
};

/** A whole duel of two fighters that needs no rules, to look at the fighters' art. */
std::vector<Round> demonstrationRounds();

}
