#pragma once

#include "rules/Duel.h"
#include "runtime/core/Handler.h"

namespace game {

class kelmarShell;

/** The settings that the host has made through `kelmarShell`. */
struct DuelOptions {
    int DecodeType = 0;
    std::string smoothingMode; // empty until it is set
    double fighterScale = 1; // also scales the floating texts
    double controlScale = 1; // of windows and buttons
    bool releaseFighterBmd = false;
    bool needPreLoadFighterAndScene = false;
    bool bgmState = true;
    bool soundState = true;
};

/** What the skill-choice window needs to let the player choose. */
struct SkillOffer {
    ChoiceKind kind;
    Value nowObj; // of the member who chooses
    Value enemyNowObj;
    SkillList candidates; // the skills that he can use now
    Handler<ChoiceKind, int> callBack;
};

/** The duel's screen as `kelmarShell` sees it: it shows what the rules do, schedules frames and holds the controls. */
class DuelDisplay : public Object, public DuelShow {
public:
    /** Called after each change of a setting, also before `Init`. */
    virtual void setOptions(const DuelOptions& options) = 0;
    virtual void tryRunGpu(const Handler<>& callBack) = 0;
    /**
     * Starts the battle player and adds the layers to `engine`, whose `duel`, `control` and `rate` are ready by then.
     */
    virtual void Init(kelmarShell& engine) = 0;
    /** Loads the war's scene, and calls `kelmarShell::setSceneStandYOK` once it is shown. */
    virtual void setScene() = 0;
    /** May be called from within any call to the engine. The engine's `duel` is still valid. */
    virtual void Release() = 0;

    virtual void registFrameRateFun(const Handler<>& function) = 0;
    virtual void deleteFrameRateFun(const Handler<>& function) = 0;
    virtual void createDelayFun(int frames, const Handler<>& function) = 0;

    /** The control mode, the state of the surrender button or the frame rate has changed. */
    virtual void refreshButtons() = 0;
    static constexpr double dimmedSceneAlpha = 0.5; // while the duel waits for the player or the server
    /** Sets the alpha of the battle player's ("BP") background. */
    virtual void setBPSceneAlpha(double alpha) = 0;
    virtual void countDownShine(const DuelMember& fighter) = 0;
    /** Shows the attacker waiting for the player's defence. The end of the pose does not resume the duel. */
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
