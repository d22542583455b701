#pragma once

#include "DuelShow.h"
#include "SkillTable.h"

#include <optional>

namespace game {

/** A member on the field. */
struct FieldEntry : DuelMember {
    int fightFps = 0; // ticks between two of his turns
};

/** One of the two sides of an exchange. */
struct ExchangeSide : DuelMember {
    int skillIndex = 0; // -1 if he has no defence against this attack
    Value skillObj;
    int HPChange = 0; // the show resets it to 0 after displaying it
};

enum class ChoiceKind { attack, defense };

/** Makes the fighters' choices and is notified of the end. Implemented for a player, the computer and a replay. */
class DuelDirector {
public:
    virtual ~DuelDirector() = default;

    /** Answered by `Duel::setChoseSkillIndex` or `Duel::surrender`, at once or later. */
    virtual void choseSkillForMem(ChoiceKind kind) = 0;
    /** The member owns more limited skills than he may carry. Answered by `Duel::setSkillForFighter`. */
    virtual void resetSkillsForFighter(const DuelMember& member, const SkillList& skills, int allowed) = 0;
    virtual void combatOver() = 0;

    /** False while the duel must wait. */
    virtual bool caseFightPermit() { return true; }
    /** Called in every tick in which both sides are on the field. */
    virtual void hideProgressDelayTime() { }
};

/**
 * The rules of one duel: who enters, whose turn it is, what an exchange (an attack and its defence) does and who wins.
 * It has no display and no clock, only ticks. Whether an attack succeeds is drawn from the server's random string.
 */
class Duel final : public Object {
public:
    Duel(const Value& warObj, const Value& pubinfo, const Value& fightParObj, DuelDirector& director, DuelShow& show);

    const WarObject war;
    const SkillTable skills;
    const Value pubinfo;
    const int fps; // ticks between two turns of the fastest member
    const int secondFps; // the highest speed of any member at the start

    // The state of the duel. Other classes only read it.
    int loopfps; // counts the ticks in which nothing happened
    std::vector<FieldEntry> nowFightArr;
    std::optional<ExchangeSide> attackSkillObj;
    std::optional<ExchangeSide> defenseSkillObj;
    bool caseFightPause = false;
    bool caseShowCountDown = false; // the last tick was idle, so the countdown dials are shown
    bool battleOver = false;
    bool battleVictory = false;
    bool caseFallBack = false; // the player has surrendered
    Value myUseSkillList;
    Value enemyUseSkillList;
    const Value RndList = list(); // the random numbers drawn so far

    /** One tick. If it starts something (an entrance, a turn), the duel pauses until that is finished. */
    void enterFrame();
    /** How much of the wait for his next turn has passed, in percent; 0 if he is not on the field. */
    int getCountDown(int team, int member) const;
    /** The fighter on the field who is not of this team, or null. */
    const FieldEntry* getEnemyObj(int team) const;

    // Called by the `DuelShow` when it has finished showing something.
    void setFightPause(bool isPaused) { caseFightPause = isPaused; }
    void goNewAttAndDef();
    void combatOver() { director.combatOver(); }

    // Called by the `DuelDirector` to answer a choice.
    const ExchangeSide& chooser(ChoiceKind kind) const;
    void setChoseSkillIndex(ChoiceKind kind, int skill);
    void setSkillForFighter(const SkillList& chosen);
    void surrender();

private:
    // The steps of a tick. Each returns true if it has started something, which ends the tick.
    bool clearField();
    bool fillField();
    bool decide();
    bool showElement();
    bool applyElements();
    bool prepareSkills();
    bool giveTurn();

    void setBattleOverAndWin(bool isOver, bool isWon);
    void choseAttackSkill(const FieldEntry& fighter);
    void choseDefenseSkill();
    void recordAttack();
    void recordChoice(const ExchangeSide& side) const;
    void playMovieAttackDefense();

    DuelDirector& director;
    DuelShow& show;
    Value resetMemObj; // the member whose skills are being picked
};

}
