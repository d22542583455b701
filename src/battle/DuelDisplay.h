#pragma once

#include "rules/Duel.h"
#include "runtime/core/Handler.h"

namespace game {

class kelmarShell;

/** What the host has set. */
struct DuelOptions {
    int DecodeType = 0;
    std::string smoothingMode; // empty until it is set
    double fighterScale = 1; // of the floating texts too
    double controlScale = 1; // of windows and buttons
    bool releaseFighterBmd = false;
    bool needPreLoadFighterAndScene = false;
    bool bgmState = true;
    bool soundState = true;
};

/** A choice that the player makes in the window. */
struct SkillOffer {
    ChoiceKind kind;
    Value nowObj; // of the member who chooses
    Value enemyNowObj;
    SkillList candidates; // what he can use now
    Handler<ChoiceKind, int> callBack;
};

/** The screen of a duel as the engine sees it: it follows the rules, counts the frames and holds the controls. */
class DuelDisplay : public Object, public DuelShow {
public:
    /** After each of the host's settings, before `Init` as well. */
    virtual void setOptions(const DuelOptions& options) = 0;
    virtual void tryRunGpu(const Handler<>& callBack) = 0;
    /** Starts the battle player and builds the layers into the engine, whose duel, control and rate stand ready. */
    virtual void Init(kelmarShell& engine) = 0;
    /** Loads the war's scene, and calls `kelmarShell::setSceneStandYOK` when it stands. */
    virtual void setScene() = 0;
    /** The duel can still be read. It may come within any call to the engine. */
    virtual void Release() = 0;

    virtual void registFrameRateFun(const Handler<>& function) = 0;
    virtual void deleteFrameRateFun(const Handler<>& function) = 0;
    virtual void createDelayFun(int frames, const Handler<>& function) = 0;

    /** The control mode, the state of the surrender button or the frame rate has changed. */
    virtual void refreshButtons() = 0;
    virtual void setBPSceneAlpha(double alpha) = 0;
    virtual void countDownShine(const DuelMember& fighter) = 0;
    /** The attacker waits for the player's defence. Its end resumes nothing. */
    virtual void fighterPose(const DuelMember& attacker) = 0;
    virtual void showHandControlPrompt(const std::string& text) = 0;
    virtual void hideHandControlPrompt() = 0;

    virtual void showChoseSkillWin(const SkillOffer& offer) = 0;
    virtual void hideChoseSkillWin() = 0;
    virtual void showSkillDetails(const std::string& text, bool atBottom) = 0;
    virtual void hideSkillDetails() = 0;
    virtual void showResetSkillsWin(
        const Value& nowObj, const SkillList& skills, int allowed, const Handler<const SkillList&>& callBack)
        = 0;
    virtual void hideResetSkillsWin() = 0;
    virtual void showFinalWin(bool isWon, const Handler<>& callBack) = 0;
};

}
