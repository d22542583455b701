/*
 * Declares the display that a duel drives through `DuelDisplay`, built from one lasting battle
 * player and a set of parts that live for a single duel. The parts share the field and report back
 * through signals and player events, which the private methods receive. Calls that go to a part
 * must come between `Init` and `Release`. Of those that use the layers, only `refreshButtons` and
 * `hideSkillDetails` allow for their absence.
 */
#pragma once

#include "battle/DuelDisplay.h"
#include "battle/player/Round.h"

namespace game {

class BattlePlayer;
class DuelField;
class DuelFiles;
class DuelLayers;
class ElementShow;
class ExchangePlay;
class FighterMarks;
class FloatingTexts;

/** The game's `DuelDisplay`. It plays the fighters' entrances and exits, and delegates the rest to its components. */
class DuelScreen final : public DuelDisplay {
public:
    DuelScreen();
    // Defined in the source file, where the classes that are only declared above are complete.
    ~DuelScreen() override;

    // Created once and used for each duel in turn, so whatever a duel attaches to it must be
    // detached in `Release`.
    const Ref<BattlePlayer> battlePlayer;
    // Read when the scene's data arrives, so it must be set before then.
    bool playLocalData = false; // play `demonstrationRounds` instead of the duel

    void setOptions(const DuelOptions& options) override;
    void tryRunGpu(const Handler<>& callBack) override;
    void Init(kelmarShell& engine) override;
    void setScene() override;
    void Release() override;

    void registFrameRateFun(const Handler<>& function) override;
    void deleteFrameRateFun(const Handler<>& function) override;
    void createDelayFun(int frames, const Handler<>& function) override;

    void fighterComeIn(const DuelMember& fighter) override;
    void fighterGoOut(const DuelMember& fighter) override;
    void fighterVictory(const DuelMember& fighter) override;
    void fighterPose(const DuelMember& attacker) override;
    void showFiveElement(const DuelMember& fighter, int element) override;
    void showFiveElementAffect(const std::vector<ElementEffect>& effects) override;
    void playExchange(bool success) override;
    void addCountDown(const DuelMember& fighter) override;
    void removeCountDown(const DuelMember& fighter) override;
    void countDownShine(const DuelMember& fighter) override;

    void refreshButtons() override;
    void setBPSceneAlpha(double alpha) override;
    void showHandControlPrompt(const std::string& text) override;
    void hideHandControlPrompt() override;
    void showChoseSkillWin(const SkillOffer& offer) override;
    void hideChoseSkillWin() override;
    void showSkillDetails(const std::string& text, bool atBottom) override;
    void hideSkillDetails() override;
    void showResetSkillsWin(
        const Value& nowObj, const SkillList& skills, int allowed, const Handler<const SkillList&>& callBack) override;
    void hideResetSkillsWin() override;
    void showFinalWin(bool isWon, const Handler<>& callBack) override;

private:
    static constexpr int VICTORY_DELAY_TIME = 30; // frames

    void RoundInit();
    void setSceneStandY(const Value& sceneInfo);
    void playRound(const Round& round);
    void RoundsAllCom();

    // Kept because `Init` reads the scales and the preloading choice from here for each duel.
    DuelOptions options;
    bool isPosing = false; // the latest round is a pose, whose end must not resume the duel

    // Set from `Init` to `Release`.
    kelmarShell* engine = nullptr;
    // Shared with the files, the marks, the exchange and the elements.
    Ref<DuelField> field;
    Ref<DuelFiles> files;
    Ref<FloatingTexts> texts;
    Ref<DuelLayers> layers;
    Ref<FighterMarks> marks;
    Ref<ExchangePlay> exchange;
    Ref<ElementShow> elements;
};

}
