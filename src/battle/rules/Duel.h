#pragma once

#include "DuelShow.h"
#include "SkillTable.h"

#include <optional>

namespace game {

/** A member on the field. */
struct FieldEntry : DuelMember {
    int fightFps = 0; // ticks from one of his turns to the next
};

/** One of the two sides of an exchange. */
struct ExchangeSide : DuelMember {
    int skillIndex = 0; // -1 when he has no skill to answer with
    Value skillObj;
    int HPChange = 0; // the show sets it back once it has shown it
};

enum class ChoiceKind { attack, defense };

/** Who decides for the fighters and hears of the end: a player with his windows, a program, a report. */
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
    /** In every tick that finds both sides on the field. */
    virtual void hideProgressDelayTime() { }
};

/**
 * The course of one duel: who comes in, whose turn it is, what an exchange does and who wins. It knows no display and
 * no time but its ticks, and its only chance is the server's random string.
 */
class Duel final : public Object {
public:
    Duel(const Value& warObj, const Value& pubinfo, const Value& fightParObj, DuelDirector& director, DuelShow& show);

    const WarObject war;
    const SkillTable skills;
    const Value pubinfo;
    const int fps; // ticks between two turns of the fastest member
    const int secondFps; // the highest speed at the start

    // For others to read.
    int loopfps; // counts the ticks that started nothing
    std::vector<FieldEntry> nowFightArr;
    std::optional<ExchangeSide> attackSkillObj;
    std::optional<ExchangeSide> defenseSkillObj;
    bool caseFightPause = false;
    bool caseShowCountDown = false; // the ticks run freely
    bool battleOver = false;
    bool battleVictory = false;
    bool caseFallBack = false; // the player has given up
    Value myUseSkillList;
    Value enemyUseSkillList;
    const Value RndList = list();

    /** One tick. Whatever it starts pauses the duel. */
    void enterFrame();
    /** How much of his wait for the next turn a fighter has behind him, in percent; 0 for one who isn't there. */
    int getCountDown(int team, int member) const;
    /** The fighter on the field who is not of this team, if any. */
    const FieldEntry* getEnemyObj(int team) const;

    // The ways back of the show.
    void setFightPause(bool isPaused) { caseFightPause = isPaused; }
    void goNewAttAndDef();
    void combatOver() { director.combatOver(); }

    // The answers of the director.
    const ExchangeSide& chooser(ChoiceKind kind) const;
    void setChoseSkillIndex(ChoiceKind kind, int skill);
    void setSkillForFighter(const SkillList& chosen);
    void surrender();

private:
    // The steps of a tick. True when they have started something.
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
    void playMovieAttackDefense();

    DuelDirector& director;
    DuelShow& show;
    Value resetMemObj; // waits for his skills
};

}
