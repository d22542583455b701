#pragma once

#include "WarObject.h"

namespace game {

/** A member's attack, defence and speed have changed through the element of another one. */
struct ElementEffect {
    std::string type; // "up" by a team-mate, "down" by the opponent
    int selfEIndex;
    int otherEIndex;
    DuelMember self;
    DuelMember other;
};

/**
 * How a duel is followed. The rules pause before each call that names a way back, and go on only when the show takes
 * that way, which it may do within the call.
 */
class DuelShow {
public:
    virtual ~DuelShow() = default;

    /** Back by `Duel::goNewAttAndDef`. */
    virtual void fighterComeIn(const DuelMember& fighter) = 0;
    /** He has fallen, and another one will follow. Back by `Duel::goNewAttAndDef`. */
    virtual void fighterGoOut(const DuelMember& fighter) = 0;
    /** The duel is decided. Back by `Duel::combatOver`. */
    virtual void fighterVictory(const DuelMember& fighter) = 0;
    /** Back by `Duel::setFightPause(false)`. */
    virtual void showFiveElement(const DuelMember& fighter, int element) = 0;
    /** Back by `Duel::setFightPause(false)`. */
    virtual void showFiveElementAffect(const std::vector<ElementEffect>& effects) = 0;
    /** The exchange in the duel's two side records is resolved. Back by `Duel::goNewAttAndDef`. */
    virtual void playExchange(bool success) = 0;

    virtual void addCountDown(const DuelMember&) { }
    virtual void removeCountDown(const DuelMember&) { }
};

}
