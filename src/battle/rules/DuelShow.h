#pragma once

#include "WarObject.h"

namespace game {

/** A member's attack, defence and speed have changed because of another member's element. */
struct ElementEffect {
    std::string type; // "up" from a team-mate, "down" from the opponent
    int selfEIndex;
    int otherEIndex;
    DuelMember self;
    DuelMember other;
};

/**
 * Shows what happens in a duel. Where a method's comment names a method of `Duel`, the duel is paused until the show
 * calls that method. It may do so at once.
 */
class DuelShow {
public:
    virtual ~DuelShow() = default;

    /** Finish with `Duel::goNewAttAndDef`. */
    virtual void fighterComeIn(const DuelMember& fighter) = 0;
    /** The fighter is defeated and a team-mate will replace him. Finish with `Duel::goNewAttAndDef`. */
    virtual void fighterGoOut(const DuelMember& fighter) = 0;
    /** The duel is decided. Finish with `Duel::combatOver`. */
    virtual void fighterVictory(const DuelMember& fighter) = 0;
    /** Finish with `Duel::setFightPause(false)`. */
    virtual void showFiveElement(const DuelMember& fighter, int element) = 0;
    /** Finish with `Duel::setFightPause(false)`. */
    virtual void showFiveElementAffect(const std::vector<ElementEffect>& effects) = 0;
    /** Shows the resolved exchange in `attackSkillObj` and `defenseSkillObj`. Finish with `Duel::goNewAttAndDef`. */
    virtual void playExchange(bool success) = 0;

    virtual void addCountDown(const DuelMember&) { }
    virtual void removeCountDown(const DuelMember&) { }
};

}
