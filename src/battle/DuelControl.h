#pragma once

#include "DuelDisplay.h"
#include "runtime/core/Random.h"

namespace game {

/** Who chooses the skills: the player in his windows, or the program. It also lets him give up. */
class DuelControl final : public Object {
public:
    static constexpr int AUTO_FALL_BACK_MAX_STATE = 2;

    DuelControl(Duel& duel, DuelDisplay& display);
    /** Stops the timers and stores the control mode. */
    void Release();

    const bool controlAuto; // the whole duel runs by itself: no button gives the control back
    const bool autoFallBackPermit; // the surrender button is offered
    int autoFallBackState = 0; // it is lit at 1
    bool prepareFallBack = false; // the player gives up at his next choice; the button is gone
    bool setPose = false; // he is choosing a defence

    /** "hand" or "auto". */
    const std::string& getConTrolMode() const { return controlType; }
    void setConTrolMode(const std::string& mode = "hand");
    void setHandControl() { setConTrolMode("hand"); }
    void setAutoControl() { setConTrolMode("auto"); }
    /** Turns the duel automatic, and makes the choice that is open. */
    void ChoseAutoControl();

    /** A tap on the surrender button. */
    void fallBackStateUP();
    /** A tap anywhere else. */
    void fallBackStateDown();

    void choseSkillForMem(ChoiceKind kind);
    void resetSkillsForFighter(const DuelMember& member, const SkillList& skills, int allowed);

private:
    static constexpr int HC_PROMPT_TIMES = 4000; // milliseconds
    static constexpr int AUTO_WAIT_TIME = 30; // seconds, where the settings name none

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
    std::optional<ChoiceKind> choseSkillParam; // the choice that is open
    bool isPrompting = false;
    Random random; // of its own, so that nothing on screen changes a choice
};

}
