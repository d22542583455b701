/*
 * Runs a duel as a chain of steps, of which a frame starts at most one. A step that needs time
 * sets `caseFightPause`, and frames do nothing until it is cleared. For a turn, `giveTurn` picks
 * the attacker, the director supplies the attack and then the defence through
 * `setChoseSkillIndex`, and the exchange is calculated and shown; `goNewAttAndDef` then ends it.
 * The members' `nowObj` records carry the state from step to step.
 */
#include "Duel.h"

#include "SkillImpact.h"
#include "fiveElements.h"

namespace game {

namespace {

constexpr int usualFps = 16;

Value listOrNew(const Value& given) { return given.isList() ? given : list(); }

/** Decrements a counter of the member. Returns false if it was 0 already. */
bool useUp(const Value& nowObj, const char* key)
{
    const double left = nowObj[key].toNumber();
    if (left > 0)
        nowObj.set(key, left - 1);
    return left > 0;
}

}

// The frame counter and the lists of used skills continue from the war's record. An fps of 0 or
// less is replaced by 16.
Duel::Duel(const Value& warObj, const Value& pubinfo, const Value& fightParObj, DuelDirector& director, DuelShow& show)
    : war(warObj)
    , skills(fightParObj)
    , pubinfo(pubinfo)
    , fps(pubinfo["fps"].toInt() > 0 ? pubinfo["fps"].toInt() : usualFps)
    , secondFps(war.getFastestSpeed())
    , loopfps(war.getLoopfps())
    , myUseSkillList(listOrNew(war.data["listOBJ"]))
    , enemyUseSkillList(listOrNew(war.data["pcSkillArr"]))
    , director(director)
    , show(show)
{
}

void Duel::enterFrame()
{
    if (caseFightPause || battleOver)
        return;
    caseShowCountDown = false;
    // Each helper returns true if the frame must end there. The order matters: the fallen leave
    // before substitutes enter, and only then does a missing opponent mean that the duel is
    // decided.
    if (clearField() || fillField() || !director.caseFightPermit() || decide())
        return;
    director.hideProgressDelayTime();
    // A substitute is appended, so after a loss of team 0 its new fighter would be second. The
    // later steps go through the list in order, which gives team 0 precedence.
    if (nowFightArr.size() == 2 && nowFightArr[0].teamIndex != 0)
        std::swap(nowFightArr[0], nowFightArr[1]);
    if (showElement() || applyElements() || prepareSkills() || giveTurn())
        return;
    caseShowCountDown = true;
    // Only a frame in which nothing happened counts. After a turn the same number is therefore
    // examined again, and another fighter who is due at it gets a turn too.
    loopfps = Value(loopfps + 1.0).toInt();
}

bool Duel::clearField()
{
    // There are two reasons to leave: a member whose type is no longer `fighting` just disappears,
    // while one without life is marked as out and walks off if the team has someone left. The
    // index stays after an erasure, as the next entry has moved into its place.
    for (std::size_t index = 0; index < nowFightArr.size();) {
        const bool isSentBack = !nowFightArr[index].is(DuelMember::fighting);
        if (!isSentBack && nowFightArr[index].nowObj["life"].toNumber() > 0) {
            ++index;
            continue;
        }
        // A copy, because the erasure below would invalidate a reference.
        const auto fighter = nowFightArr[index];
        if (!isSentBack)
            fighter.nowObj.set("type", int(DuelMember::out));
        nowFightArr.erase(nowFightArr.begin() + index);
        show.removeCountDown(fighter);
        if (!isSentBack && war.hasFighterAlive(fighter.teamIndex)) {
            caseFightPause = true;
            show.fighterGoOut(fighter);
            return true;
        }
    }
    return false;
}

bool Duel::fillField()
{
    for (int team = 0; team < war.teamNum(); ++team) {
        if (std::ranges::count(nowFightArr, team, &FieldEntry::teamIndex) > 0)
            continue;
        const int next = war.getNewFightMem(team);
        // The team has nobody to send, so its place stays empty and `decide` can end the duel.
        if (next < 0)
            continue;
        const auto& fighter = war.members(team)[next];
        nowFightArr.push_back({ fighter });
        fighter.nowObj.set("type", int(DuelMember::fighting));
        show.addCountDown(fighter);
        caseFightPause = true;
        show.fighterComeIn(fighter);
        return true;
    }
    return false;
}

bool Duel::decide()
{
    if (nowFightArr.size() > 1)
        return false;
    caseFightPause = true;
    // Only a fighter of team 0 who is left alone means a victory. An empty field is a defeat, and
    // with no winner to show, the duel ends at once.
    setBattleOverAndWin(true, !nowFightArr.empty() && nowFightArr[0].teamIndex == 0);
    if (nowFightArr.empty())
        combatOver();
    else
        show.fighterVictory(nowFightArr[0]);
    return true;
}

bool Duel::showElement()
{
    for (const auto& fighter : nowFightArr) {
        const auto element = elementOf(fighter);
        if (!element || fighter.nowObj["caseAttribute"])
            continue;
        // Kept in the member's record, so the element is shown once per member and not in each
        // frame.
        fighter.nowObj.set("caseAttribute", true);
        caseFightPause = true;
        show.showFiveElement(fighter, *element);
        return true;
    }
    return false;
}

bool Duel::applyElements()
{
    for (const auto& fighter : nowFightArr) {
        const auto effects = applyElementEffects(*this, fighter);
        // The effects must come back empty once they have been applied, or no frame would get past
        // this step.
        if (effects.empty())
            continue;
        caseFightPause = true;
        show.showFiveElementAffect(effects);
        return true;
    }
    return false;
}

bool Duel::prepareSkills()
{
    for (const auto& fighter : nowFightArr) {
        const auto carried = fighter.nowObj["skill"];
        // A list with entries means that the skills were settled earlier.
        if (carried.isList() && carried.size() > 0)
            continue;
        const auto owned = skills.selectSkillList(fighter.startObj["skill"]);
        const int limited = skills.getSkillNumHasLimit(owned);
        const auto allowed = pubinfo["genSkillNumArr"][fighter.startObj["level"]];
        const bool takesAll = war.getAlwaysAutoFight() || war.getTeamObj(fighter.teamIndex)["aiType"].toText() == "1";
        // With 5 limited skills and 3 allowed the director has to ask; with 3 and 3 the fighter
        // takes all. If the table has no number for the level, `limited` is compared with itself
        // and passes.
        if (takesAll || limited <= allowed.toNumber(limited)) {
            fighter.nowObj.set("skill", skills.getSkillKeyNode(owned));
            continue;
        }
        // Remembers whose skills are being chosen, for `setSkillForFighter`.
        resetMemObj = fighter.nowObj;
        caseFightPause = true;
        director.resetSkillsForFighter(fighter, owned, allowed.toInt());
        return true;
    }
    return false;
}

bool Duel::giveTurn()
{
    for (auto& fighter : nowFightArr) {
        // At 16 fps and a `secondFps` of 90, a speed of 90 gives a turn every 16 frames and a
        // speed of 45 every 32. A speed of 10 is raised to 30, which gives 48. The interval is at
        // least 1, as it is used as a divisor below.
        const double speed = std::max<double>(fighter.nowObj["speed"].toNumber(), secondFps / 3);
        fighter.fightFps = std::max(Value(double(fps) * secondFps / speed).toInt(), 1);
    }
    for (const auto& fighter : nowFightArr) {
        if (loopfps % fighter.fightFps != 0)
            continue;
        fighter.nowObj.set("fightFps", fighter.fightFps);
        // The fighter has already used its turn at this count, which is examined again after each
        // pause.
        if (fighter.nowObj["nearDoFps"] == loopfps)
            continue;
        if (useUp(fighter.nowObj, "stopTimes")) {
            // Marks the skipped turn as used, or a pause at the same count would cost the fighter
            // another of its `stopTimes`.
            fighter.nowObj.set("nearDoFps", loopfps);
            continue;
        }
        caseFightPause = true;
        choseAttackSkill(fighter);
        return true;
    }
    return false;
}

int Duel::getCountDown(int team, int member) const
{
    // The elapsed part of the interval in percent: at count 40 with an interval of 32, 8 frames
    // have passed, which gives 25.
    for (const auto& fighter : nowFightArr)
        if (fighter.teamIndex == team && fighter.memIndex == member && fighter.fightFps > 0)
            return static_cast<int>(double(loopfps % fighter.fightFps) / fighter.fightFps * 100);
    return 0;
}

const FieldEntry* Duel::getEnemyObj(int team) const
{
    const auto found = std::ranges::find_if(nowFightArr, [&](const auto& entry) { return entry.teamIndex != team; });
    // Points into `nowFightArr`, so it is valid only until fighters enter or leave. Null if no
    // other team is on the field.
    return found == nowFightArr.end() ? nullptr : &*found;
}

void Duel::goNewAttAndDef()
{
    attackSkillObj.reset();
    defenseSkillObj.reset();
    caseFightPause = false;
}

const ExchangeSide& Duel::chooser(ChoiceKind kind) const
{
    // Throws if that side of the exchange has not been opened yet.
    return (kind == ChoiceKind::attack ? attackSkillObj : defenseSkillObj).value();
}

void Duel::choseAttackSkill(const FieldEntry& fighter)
{
    attackSkillObj = { fighter };
    director.choseSkillForMem(ChoiceKind::attack);
}

void Duel::choseDefenseSkill()
{
    // An opponent must be on the field. `decide` ensures this, as no turn is given with fewer than
    // two fighters.
    defenseSkillObj = { *getEnemyObj(attackSkillObj->teamIndex) };
    director.choseSkillForMem(ChoiceKind::defense);
}

void Duel::setChoseSkillIndex(ChoiceKind kind, int skill)
{
    auto& side = (kind == ChoiceKind::attack ? attackSkillObj : defenseSkillObj).value();
    side.skillIndex = skill;
    side.skillObj = skills[skill];
    // The attack only opens the defender's choice. The second call, for the defence, records both
    // skills and plays the exchange.
    if (kind == ChoiceKind::attack)
        return choseDefenseSkill();
    recordAttack();
    recordChoice(side);
    playMovieAttackDefense();
}

/**
 * Called when the defence is chosen too. Until then a report describes the duel before the turn, and a duel that is
 * resumed from it gives the turn again.
 */
void Duel::recordAttack()
{
    const auto& attacker = attackSkillObj.value();
    attacker.nowObj.set("nearDoFps", loopfps);
    useUp(attacker.nowObj, "stopSuperTimes");
    recordChoice(attacker);
}

void Duel::recordChoice(const ExchangeSide& side) const
{
    const int skill = side.skillIndex;
    // An index outside the skill list, such as -1, is not counted as a use.
    if (skill < 0 || skill >= skills.skillNum())
        return;
    const auto times = side.nowObj["skillTimes"];
    times.set(skill, times[skill].toNumber() + 1);
    (war.isPlayersTeam(side.teamIndex) ? myUseSkillList : enemyUseSkillList).push(skill);
}

void Duel::playMovieAttackDefense()
{
    auto &attacker = *attackSkillObj, &defender = *defenseSkillObj;
    SkillImpact effect(attacker.skillObj, { attacker.nowObj, defender.nowObj });
    // `replaceWhenCandefend` stands first, so it is called whoever attacks; only an attacker who
    // is not on the player's side can be favoured as well.
    if (effect.replaceWhenCandefend(attacker.skillIndex, defender.skillObj) && !war.isOnPlayersSide(attacker.nowObj))
        effect.favourAttacker();
    const int drawn = war.getWarRndNum();
    RndList.push(drawn);
    // With a rate of 70, a drawn 70 still succeeds and 71 fails.
    const bool success = effect.calcRate() >= drawn;

    const auto life = [](const ExchangeSide& side) { return side.nowObj["life"].toNumber(); };
    const double attackerBefore = life(attacker), defenderBefore = life(defender);
    effect.apply(success);
    // Taken from the records before and after, so it covers whatever the skill did to either side:
    // a fall from 100 to 70 gives -30, and healing gives a positive number.
    attacker.HPChange = Value(life(attacker) - attackerBefore).toInt();
    defender.HPChange = Value(life(defender) - defenderBefore).toInt();
    show.playExchange(success);
}

void Duel::setSkillForFighter(const SkillList& chosen)
{
    // An empty list would count as "not chosen yet", and the player would be asked again and again.
    resetMemObj.set("skill", chosen.empty() ? list({ 0 }) : skills.getSkillKeyNode(chosen));
    // The next frame finds this fighter's list filled and moves on to the next one who has to
    // choose.
    resetMemObj = {};
    caseFightPause = false;
}

void Duel::surrender()
{
    // An attack that still waits for its defence has not been recorded yet, so it is counted
    // before the duel ends as lost.
    if (defenseSkillObj)
        recordAttack();
    caseFallBack = true;
    setBattleOverAndWin(true, false);
    combatOver();
}

void Duel::setBattleOverAndWin(bool isOver, bool isWon)
{
    battleOver = isOver;
    battleVictory = isWon;
}

}
