#pragma once

#include "DuelDisplay.h"
#include "runtime/core/Random.h"

namespace game {

/** Decides who chooses the skills: the player in the choice window, or the computer. Also handles surrender. */
class DuelControl final : public Object {
public:
    static constexpr int AUTO_FALL_BACK_MAX_STATE = 2;

    DuelControl(Duel& duel, DuelDisplay& display);
    /** Stops the timers and stores the control mode. */
    void Release();

    const bool controlAuto; // the whole duel is automatic and cannot be switched to manual
    const bool autoFallBackPermit; // the surrender button is offered
    int autoFallBackState = 0; // the button is highlighted at 1; a second tap surrenders
    bool prepareFallBack = false; // the player surrenders at his next choice; the button is hidden
    bool setPose = false; // the attacker poses while the player chooses a defence

    /** "hand" or "auto". */
    const std::string& getConTrolMode() const { return controlType; }
    void setConTrolMode(const std::string& mode = "hand");
    void setHandControl();
    void setAutoControl() { setConTrolMode("auto"); }
    /** Switches to automatic play and makes the pending choice. */
    void ChoseAutoControl();

    /** A tap on the surrender button. */
    void fallBackStateUP();
    /** A tap anywhere else. */
    void fallBackStateDown();

    void choseSkillForMem(ChoiceKind kind);
    void resetSkillsForFighter(const DuelMember& member, const SkillList& skills, int allowed);

private:
    static constexpr int HC_PROMPT_TIMES = 4000; // milliseconds
    static constexpr int AUTO_WAIT_TIME = 30; // seconds, if `pubinfo` has no "autoWaitTime"

    void reChoseSkill();
    void choseByHand(ChoiceKind kind);
    void choseForMemCom(ChoiceKind kind, int skill);
    void setSkillForFighter(const SkillList& chosen);
    void setPlayerAutoMode();
    void handControlPromptShow();
    void handControlPromptHide();

    Duel& duel;
    DuelDisplay& display;
    const bool needSaveControlMode;
    std::string controlType;
    std::optional<ChoiceKind> choseSkillParam; // the pending choice
    bool isPrompting = false;
    Random random; // separate from the app's, so that visual effects do not influence the choices
};

}
