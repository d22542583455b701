/*
 * Builds the stacked sprites of a duel's screen and puts the versus bar, text lines and windows on
 * them. The constructor creates the stack with its masks, `UIInit` fills it, and `UIRelease` takes
 * it all down and hands the pooled objects back. Showing a window also turns on the mask under its
 * layer, and hiding it turns that mask off again. The final window ends in a fade whose steps are
 * delayed calls on the player, and the last of them runs the stored callback.
 */
#include "DuelLayers.h"

#include "battle/choice/resetSkillsWin.h"
#include "battle/choice/skillWinClass.h"
#include "battle/kelmarShell.h"
#include "toolkit/MainFont.h"

namespace game {

namespace {

constexpr Point SELECT_SKILL_WIN_SIZE { 720, 320 };
constexpr double goldenShare = 0.618; // the text lines start this share of the screen from its right and bottom edges
constexpr int lineFrameRate = 16;

}

DuelLayers::DuelLayers(kelmarShell& engine, const Ref<BattlePlayer>& player, double controlScale)
    : engine(engine)
    , player(player)
    , controlScale(controlScale)
    , size { double(engine.getProWidth()), double(engine.getProHeight()) }
{
    // An earlier duel that ended with the fade leaves the engine's alpha at 0, so it is set back
    // to 1 first.
    setUIAlpha(1);
    for (int level = battle; level < levelCount; ++level) {
        // The battle layer has no mask, so the mask under a level sits at index `level - 1`. Each
        // mask is added just before its own layer. Only the one under the controls starts visible,
        // which keeps touches from the battle itself.
        if (level != battle) {
            maskArr.push_back(put(engine, make<Sprite>()));
            maskArr.back()->add(clearCover(size));
            maskArr.back()->visible = level == controls;
        }
        mainSpr.push_back(put(engine, make<Sprite>()));
    }
    mainSpr[battle]->add(player);
}

// Defined here because the header only declares the two window classes that the members refer to.
DuelLayers::~DuelLayers() = default;

void DuelLayers::UIInit()
{
    versusBar = put(*mainSpr[title], BattlePlayer::getObject<KmB_VsStateLayer>());
    versusBar->Init(engine);
    buttons = make<DuelButtons>(engine, controlScale, *mainSpr[controls], *mainSpr[title]);

    // The order of these holders is their stacking order: the skill details come last and so lie
    // over both windows. The text holders take no touches, so the windows under them stay usable.
    handControlPromptSpr = addHolder(windows, false);
    handControlText = makeTextLine();
    resetSkillsUIInit();
    choseWin = make<skillWinClass>(engine, addHolder(windows), controlScale);
    skillAndFighterInfoSpr = addHolder(windows, false);
    skillInfoLine = makeTextLine();

    finalWin = BattlePlayer::getObject<finalWinClass>();
    finalWin->overWriteParam(engine.getProWidth(), engine.getProHeight());
    player->setSceneAlpha(1);
}

void DuelLayers::UIRelease()
{
    player->setSceneAlpha(1);
    clickContinueFun = {};
    // The window goes back to a pool, so it must not keep a handler that refers to these layers.
    finalWin->onTap.removeAll();
    finalWin->removeFromParent();
    finalWin->Release();
    BattlePlayer::returnObject(finalWin);
    resetSkillsWindow->Release();
    choseWin->Release();
    skillInfoLine->Release();
    versusBar->removeFromParent();
    versusBar->Release();
    BattlePlayer::returnObject(versusBar);
    buttons->removeControls();
    buttons = nullptr;
    handControlText->Release();
    mainSpr[battle]->removeAll();
    engine.removeAll();
}

Ref<Sprite> DuelLayers::addHolder(Level level, bool takesTouches)
{
    const auto holder = put(*mainSpr[level], make<Sprite>());
    holder->mouseEnabled = holder->mouseChildren = takesTouches;
    return holder;
}

void DuelLayers::titleReFresh()
{
    // If the refresh doesn't succeed, the bar is released and initialised again instead.
    if (attempt([&] { versusBar->Refresh(); }))
        return;
    versusBar->Release();
    versusBar->Init(engine);
}

void DuelLayers::titleShowFiveElement(int team, int member)
{
    player->PlaySound("kmB_showFESou_res");
    versusBar->attributeBmMition(team, member);
}

void DuelLayers::UIRefresh()
{
    titleReFresh();
    refreshButtons();
}

Ref<CTextLine> DuelLayers::makeTextLine() const
{
    const auto line = make<CTextLine>(lineFrameRate);
    // On a screen of 1000 by 500 the line is 618 wide and starts at (382, 191), so it ends at the
    // right edge.
    line->Init(static_cast<int>(size.x * goldenShare), mainFormat(22));
    moveTo(*line, { size.x * (1 - goldenShare), size.y * (1 - goldenShare) });
    return line;
}

void DuelLayers::showHandControlPrompt(const std::string& text)
{
    // Hiding the prompt only detaches the line, which keeps its text. Showing the same text again
    // therefore just attaches it, without appending a second copy.
    if (std::exchange(hcPromptInfo, text) != text)
        handControlText->AppendText(text, 1, CTextLine::TEXTSTYLE_KEEP);
    handControlPromptSpr->add(handControlText);
}

void DuelLayers::showSkillDetails(const std::string& text, bool atBottom)
{
    skillInfoLine->y = size.y * (atBottom ? 0.9 : 1 - goldenShare);
    skillInfoLine->AppendText(text, 1, CTextLine::TEXTSTYLE_KEEP);
    skillAndFighterInfoSpr->add(skillInfoLine);
}

skillWinClass& DuelLayers::choiceWindow() const { return *choseWin; }

void DuelLayers::resetSkillsUIInit()
{
    const auto [width, height] = SELECT_SKILL_WIN_SIZE;
    resetSkillsWinParent = addHolder(windows);
    moveTo(*resetSkillsWinParent, { size.x / 2, size.y / 2 });
    // The window takes the control scale unless the screen is too small for it. With a control
    // scale of 2 on a screen of 1080 by 640, the limits are 1.5 and 2, so the scale is 1.5.
    scaleTo(*resetSkillsWinParent, std::min({ controlScale, size.x / width, size.y / height }));
    resetSkillsWindow = make<resetSkillsWin>(engine);
    // Moves the window by half its size, so that its centre lies on the parent's origin and
    // scaling the parent keeps it centred on the screen.
    moveTo(*resetSkillsWindow, { -width / 2, -height / 2 });
}

void DuelLayers::showResetSkillsWin(
    const Value& nowObj, const SkillList& skills, int allowed, const Handler<const SkillList&>& callBack)
{
    resetSkillsWindow->show(nowObj, skills, allowed, callBack);
    resetSkillsWinParent->add(resetSkillsWindow);
    setMaskVisible(windows);
}

void DuelLayers::hideResetSkillsWin()
{
    setMaskVisible(windows, false);
    resetSkillsWindow->removeFromParent();
}

void DuelLayers::showFinalWin(bool isWon, const Handler<>& callBack)
{
    buttons->removeControls();
    clickContinueFun = callBack;
    finalWin->show(isWon);
    finalWin->onTap.add(handler(this, &DuelLayers::clickOnFinalWin));
    mainSpr[result]->add(finalWin);
    setMaskVisible(result);
}

void DuelLayers::clickOnFinalWin()
{
    // A second tap during the fade would otherwise schedule another fade and call back twice.
    finalWin->onTap.removeAll();
    // Frames 0 to 5 set the alpha to 1, 0.8, 0.6, 0.4, 0.2 and 0. The window is removed one frame
    // later.
    for (int frame = 0; frame < UI_FADE_OUT_TIME; ++frame)
        player->createDelayFun(frame, handler(this, &DuelLayers::setUIAlpha, 1 - frame / (UI_FADE_OUT_TIME - 1.0)));
    player->createDelayFun(UI_FADE_OUT_TIME, handler(this, &DuelLayers::hideFinalWin));
}

void DuelLayers::setUIAlpha(double alpha)
{
    engine.alpha = alpha;
    player->setUIAlpha(alpha);
}

void DuelLayers::hideFinalWin()
{
    setMaskVisible(result, false);
    finalWin->removeFromParent();
    // The member is emptied before the call, so the callback may release these layers or store
    // another callback without destroying the handler that is running.
    std::exchange(clickContinueFun, {})();
}

}
