#pragma once

#include "DuelButtons.h"
#include "vsState/KmB_VsStateLayer.h"
#include "widgets/finalWinClass.h"

#include "battle/DuelDisplay.h"
#include "battle/player/BattlePlayer.h"
#include "toolkit/CTextLine.h"

namespace game {

class resetSkillsWin;
class skillWinClass;

/**
 * The five layers of a duel's screen, the touch masks between them, and the versus bar, prompts and windows on them.
 */
class DuelLayers final : public Object {
public:
    enum Level { battle, controls, title, windows, result, levelCount };

    /** Adds the layers to the engine, which must stay alive until `UIRelease`. */
    DuelLayers(kelmarShell& engine, const Ref<BattlePlayer>& player, double controlScale);
    ~DuelLayers() override;
    /** Creates the bar, buttons and windows, above anything that is on the layers already. */
    void UIInit();
    void UIRelease();

    Sprite& operator[](Level level) const { return *mainSpr[level]; }

    void titleReFresh();
    void titleShowFiveElement(int team, int member);
    void refreshButtons() { buttons->refresh(); }
    void UIRefresh();

    void showHandControlPrompt(const std::string& text);
    void hideHandControlPrompt() { handControlText->removeFromParent(); }
    void showSkillDetails(const std::string& text, bool atBottom);
    void hideSkillDetails() { skillInfoLine->removeFromParent(); }

    skillWinClass& choiceWindow() const;
    void showResetSkillsWin(
        const Value& nowObj, const SkillList& skills, int allowed, const Handler<const SkillList&>& callBack);
    void hideResetSkillsWin();
    /** Shows victory or defeat. Calls back when the player has tapped it and the duel has faded out. */
    void showFinalWin(bool isWon, const Handler<>& callBack);

private:
    static constexpr int UI_FADE_OUT_TIME = 6; // frames

    Ref<Sprite> addHolder(Level level, bool takesTouches = true);
    Ref<CTextLine> makeTextLine() const;
    void resetSkillsUIInit();
    /** The mask under a layer blocks touches to all lower layers. */
    void setMaskVisible(Level above, bool isShown = true) { maskArr[above - 1]->visible = isShown; }
    void clickOnFinalWin();
    void setUIAlpha(double alpha);
    void hideFinalWin();

    kelmarShell& engine;
    const Ref<BattlePlayer> player;
    const double controlScale;
    const Point size;
    std::vector<Ref<Sprite>> mainSpr;
    std::vector<Ref<Sprite>> maskArr;

    Ref<DuelButtons> buttons;
    Ref<KmB_VsStateLayer> versusBar;
    Ref<Sprite> handControlPromptSpr;
    Ref<CTextLine> handControlText;
    std::string hcPromptInfo; // the text that was shown last
    Ref<Sprite> resetSkillsWinParent;
    Ref<resetSkillsWin> resetSkillsWindow;
    Ref<skillWinClass> choseWin;
    Ref<Sprite> skillAndFighterInfoSpr;
    Ref<CTextLine> skillInfoLine;
    Ref<finalWinClass> finalWin;
    Handler<> clickContinueFun;
};

}
