/*
 * Takes one skill choice at a time from request to result. `choseSkillForMem` marks the choice as
 * pending and sends it to surrender, to the choice window or to the automatic chooser. These paths
 * end in `choseForMemCom`, which clears the mark and hands the result to the duel. A timer runs
 * while the window waits, and switches to automatic play when it expires.
 */
#include "DuelControl.h"

#include "app/LanguageInfo.h"
#include "kmCookie.h"
#include "rules/skillChoice.h"
#include "runtime/core/App.h"

namespace game {

namespace {

/** Unless the war object asks for automatic play, a duel starts in the mode in which the last one ended. */
bool startsAutomatic(const WarObject& war)
{
    if (!war.getAutoFight())
        war.data.set("autoFight", readKmCookie("controlMode") == "auto");
    return war.getAutoFight();
}

}

// The order of the members in the header matters: working out `needSaveControlMode` may write the
// war's flag, and `controlType` is derived from the result.
DuelControl::DuelControl(Duel& duel, DuelDisplay& display)
    : controlAuto(duel.war.getAlwaysAutoFight())
    , autoFallBackPermit(controlAuto)
    , duel(duel)
    , display(display)
    , needSaveControlMode(!startsAutomatic(duel.war))
    , controlType(needSaveControlMode ? "hand" : "auto")
    , random(app().random.below(1 << 30))
{
    // Zero or less is replaced in `pubinfo` itself, where `choseByHand` reads the value for its
    // timer.
    if (duel.pubinfo["autoWaitTime"].toInt() <= 0)
        duel.pubinfo.set("autoWaitTime", AUTO_WAIT_TIME);
}

void DuelControl::Release()
{
    app().clock.stop(handler(this, &DuelControl::setPlayerAutoMode));
    app().clock.stop(handler(this, &DuelControl::handControlPromptHide));
    // A window that answers after this finds no pending choice, and `choseForMemCom` ignores it.
    choseSkillParam.reset();
    setPose = prepareFallBack = false;
    if (needSaveControlMode)
        writeKmCookie("controlMode", controlType);
}

void DuelControl::setConTrolMode(const std::string& mode)
{
    controlType = mode;
    display.refreshButtons();
}

void DuelControl::setHandControl()
{
    setConTrolMode("hand");
    handControlPromptHide(); // it says that the duel is automatic
}

void DuelControl::ChoseAutoControl()
{
    handControlPromptShow();
    // Must come before the choice is repeated, or `choseSkillForMem` would open the window again.
    setAutoControl();
    reChoseSkill();
}

// Two taps in a row count 1, 2 and arm the surrender; with a tap elsewhere between them the count
// goes 1, 0, 1 and nothing is armed. Once armed, it is not undone by `fallBackStateDown`.
void DuelControl::fallBackStateUP()
{
    if (++autoFallBackState >= AUTO_FALL_BACK_MAX_STATE)
        prepareFallBack = true;
    display.refreshButtons();
}

void DuelControl::fallBackStateDown()
{
    autoFallBackState = std::max(autoFallBackState - 1, 0);
    display.refreshButtons();
}

void DuelControl::choseSkillForMem(ChoiceKind kind)
{
    // A choice is still pending here when `reChoseSkill` repeats it, and then the countdown effect
    // is not started a second time.
    const bool isChosenAgain = std::exchange(choseSkillParam, kind).has_value();
    const auto& member = duel.chooser(kind);
    // Surrender also goes through `choseForMemCom`, so that the timer, the dimmed scene and the
    // pose are cleared.
    if (prepareFallBack && duel.war.isOnPlayersSide(member.nowObj))
        return choseForMemCom(kind, SkillTable::PULL_BACK_INDEX);
    if (kind == ChoiceKind::attack && !isChosenAgain)
        display.countDownShine(member);
    if (duel.war.isPlayersTeam(member.teamIndex) && controlType != "auto")
        choseByHand(kind);
    else
        choseForMemCom(kind, autoChoseSkill(duel, kind, random));
}

void DuelControl::reChoseSkill()
{
    if (choseSkillParam)
        choseSkillForMem(*choseSkillParam);
}

void DuelControl::choseByHand(ChoiceKind kind)
{
    const auto candidates = offeredSkills(duel, kind, true);
    if (candidates.empty())
        return choseForMemCom(kind, SkillTable::none);
    const auto& member = duel.chooser(kind);
    if (kind == ChoiceKind::defense) {
        setPose = true;
        display.fighterPose(duel.chooser(ChoiceKind::attack));
        member.nowObj.set("InitDefenseSkill", member.nowObj[fullListKey(duel, kind)]);
    }
    display.showChoseSkillWin({ kind, member.nowObj, duel.getEnemyObj(member.teamIndex)->nowObj, candidates,
        handler(this, &DuelControl::choseForMemCom) });
    display.setBPSceneAlpha(DuelDisplay::dimmedSceneAlpha);
    // Seconds become milliseconds: 30 waits for 30000.
    app().clock.after(duel.pubinfo["autoWaitTime"].toInt() * 1000.0, handler(this, &DuelControl::setPlayerAutoMode));
}

void DuelControl::choseForMemCom(ChoiceKind kind, int skill)
{
    if (choseSkillParam != kind) // the choice timed out between the tap and this callback
        return;
    // Cleared before the duel goes on, so that a choice requested from within the calls below
    // would stay pending.
    choseSkillParam.reset();
    app().clock.stop(handler(this, &DuelControl::setPlayerAutoMode));
    display.setBPSceneAlpha(1);
    setPose = false;
    if (skill == SkillTable::PULL_BACK_INDEX)
        duel.surrender();
    else
        duel.setChoseSkillIndex(kind, skill);
}

void DuelControl::resetSkillsForFighter(const DuelMember& member, const SkillList& skills, int allowed)
{
    display.showResetSkillsWin(member.nowObj, skills, allowed, handler(this, &DuelControl::setSkillForFighter));
    setHandControl();
}

void DuelControl::setSkillForFighter(const SkillList& chosen)
{
    display.hideResetSkillsWin();
    duel.setSkillForFighter(chosen);
}

void DuelControl::setPlayerAutoMode()
{
    display.hideChoseSkillWin();
    ChoseAutoControl();
}

void DuelControl::handControlPromptShow()
{
    // A prompt that is already up keeps its first timer.
    if (std::exchange(isPrompting, true))
        return;
    display.showHandControlPrompt(LanguageInfo::getInstance().kmInfo["kmB_promptHandControl"].toText());
    app().clock.after(HC_PROMPT_TIMES, handler(this, &DuelControl::handControlPromptHide));
}

void DuelControl::handControlPromptHide()
{
    // When the prompt is hidden early, its timer must stop too, or it would cut short the next
    // one.
    app().clock.stop(handler(this, &DuelControl::handControlPromptHide));
    isPrompting = false;
    display.hideHandControlPrompt();
}

}
