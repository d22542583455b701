/*
 * Connects the battle player with the parts that show one duel, and carries the duel's display
 * calls to them. `Init` creates the parts and joins their signals, and `Release` undoes this,
 * while the player is kept for the next duel. Entrances, exits, poses and the motions of an
 * exchange go through `playRound`. When the player reports that its rounds are complete,
 * `RoundsAllCom` ignores a pose, ends a decided duel, or tells the exchange, which may let the
 * duel go on.
 */
#include "DuelScreen.h"

#include "DuelFiles.h"
#include "DuelLayers.h"
#include "ElementShow.h"
#include "ExchangePlay.h"
#include "FighterMarks.h"
#include "art/Effects.h"

#include "battle/choice/skillWinClass.h"
#include "battle/kelmarShell.h"

namespace game {

namespace {

// Makes a round of a single unit that starts at once, with no target and no other unit to wait
// for.
Round soloRound(const DuelMember& fighter, const char* motion)
{
    return { { fighter.getWho(), motion, When::NOW, fighter.getClassName() } };
}

}

// A shell that is created without a display gets this one.
kelmarShell::kelmarShell()
    : kelmarShell(make<DuelScreen>())
{
}

DuelScreen::DuelScreen()
    : battlePlayer(make<BattlePlayer>())
{
    registerEffectClips();
}

DuelScreen::~DuelScreen() = default;

void DuelScreen::setOptions(const DuelOptions& given)
{
    options = given;
    battlePlayer->setDecodeFormat(options.DecodeType);
    // An empty mode leaves the player's present setting as it is.
    if (!options.smoothingMode.empty())
        battlePlayer->setSmoothingMode(options.smoothingMode);
    battlePlayer->setFighterScale(options.fighterScale);
    battlePlayer->setReleaseFighterBmd(options.releaseFighterBmd);
    battlePlayer->SetBgmState(options.bgmState);
    battlePlayer->SetSoundState(options.soundState);
    // The texts exist only during a duel. Options that are set before it reach them in `Init`,
    // which reads the stored copy.
    if (texts)
        texts->kmGrainScale = options.fighterScale;
}

void DuelScreen::tryRunGpu(const Handler<>& callBack) { battlePlayer->tryRunGpu(callBack); }

void DuelScreen::Init(kelmarShell& shell)
{
    engine = &shell;
    const Ref duel(&shell.duel());
    // The order matters from here on: the files answer position queries from the field, and the
    // player's `Init` needs both the files and the field's size.
    field = make<DuelField>(battlePlayer, shell.getProWidth(), shell.getProHeight());
    files = make<DuelFiles>(shell.host(), field);
    battlePlayer->Init(*files, app().stage, field->width, field->height);
    if (options.needPreLoadFighterAndScene)
        files->preLoad(duel->war);

    texts = make<FloatingTexts>(battlePlayer);
    texts->kmGrainScale = options.fighterScale;
    layers = make<DuelLayers>(shell, battlePlayer, options.controlScale);
    // The marks join the controls layer before `UIInit` fills it, so the buttons lie above them.
    marks = make<FighterMarks>(duel, field, (*layers)[DuelLayers::controls]);
    layers->UIInit();
    exchange = make<ExchangePlay>(duel, field, texts);
    elements = make<ElementShow>(duel, field, texts);
    // Comes last because it connects the exchange, the elements and the layers, which must all
    // exist by now.
    RoundInit();
}

void DuelScreen::RoundInit()
{
    isPosing = false;
    exchange->onRound.add(handler(this, &DuelScreen::playRound));
    exchange->onPropertyChange.add(handler(layers.get(), &DuelLayers::UIRefresh));
    elements->onHelper.add(handler(layers.get(), &DuelLayers::titleShowFiveElement));
    // Unlike the signals above, these listeners sit on the player, which outlives the duel.
    // `Release` has to remove them with equal handlers.
    battlePlayer->addEventListener(RoundEvent::ROUND_ALL_COMPLETE, handler(this, &DuelScreen::RoundsAllCom));
    battlePlayer->addEventListener(
        RoundEvent::ROUND_PROPERTY_CHANGE, handler(exchange.get(), &ExchangePlay::RoundProPertyChange));
}

void DuelScreen::setScene()
{
    battlePlayer->setScene(engine->duel().war.getSceneClassName(), field->width, field->height, {},
        handler(this, &DuelScreen::setSceneStandY));
}

void DuelScreen::setSceneStandY(const Value& sceneInfo)
{
    // The scene's data may arrive after the duel has been released, when the field is gone too.
    if (!engine)
        return;
    // A scene without this value keeps the height that the field already has.
    field->fighterStandY = sceneInfo["standY"].toNumber(field->fighterStandY);
    // The demonstration plays instead of telling the engine that the scene is ready.
    if (playLocalData)
        battlePlayer->playRound(demonstrationRounds());
    else
        engine->setSceneStandYOK();
}

void DuelScreen::Release()
{
    // Makes a second call, or one without an `Init`, do nothing. It also lets late callbacks see
    // that the duel is over.
    if (!std::exchange(engine, nullptr))
        return;
    battlePlayer->removeEventListener(
        RoundEvent::ROUND_PROPERTY_CHANGE, handler(exchange.get(), &ExchangePlay::RoundProPertyChange));
    battlePlayer->removeEventListener(RoundEvent::ROUND_ALL_COMPLETE, handler(this, &DuelScreen::RoundsAllCom));
    // Borrowed clips are returned while the player is still set up. Each member is emptied before
    // its part is cleaned up, so calls that come back during the cleanup find null.
    std::exchange(exchange, nullptr)->clearEffectClip();
    std::exchange(elements, nullptr)->clearClip();
    std::exchange(marks, nullptr)->Release();
    std::exchange(layers, nullptr)->UIRelease();
    battlePlayer->Release();
    texts = nullptr;
    files = nullptr;
    field = nullptr;
}

void DuelScreen::registFrameRateFun(const Handler<>& function) { battlePlayer->registFrameRateFun(function); }
void DuelScreen::deleteFrameRateFun(const Handler<>& function) { battlePlayer->deleteFrameRateFun(function); }
void DuelScreen::createDelayFun(int frames, const Handler<>& function)
{
    battlePlayer->createDelayFun(frames, function);
}

void DuelScreen::playRound(const Round& round)
{
    // Needs a round with at least one unit, whose motion decides for the whole round.
    isPosing = round.front().Do == Motion::POSE;
    battlePlayer->playRound({ round });
}

void DuelScreen::RoundsAllCom()
{
    // A pose is played while the duel waits for something else, so its end must neither refresh
    // the titles nor move the duel on.
    if (isPosing)
        return;
    layers->titleReFresh();
    // The end of the duel is acted on only here, after the motions that led to it have been seen.
    if (engine->duel().battleOver)
        engine->duel().combatOver();
    else
        exchange->playRoundListCom();
}

void DuelScreen::fighterComeIn(const DuelMember& fighter)
{
    marks->showHeroName(fighter);
    playRound(soloRound(fighter, Motion::COME_IN));
}

void DuelScreen::fighterGoOut(const DuelMember& fighter) { playRound(soloRound(fighter, Motion::GO_OUT)); }
void DuelScreen::fighterPose(const DuelMember& attacker) { playRound(soloRound(attacker, Motion::POSE)); }

void DuelScreen::fighterVictory(const DuelMember& fighter)
{
    // The round is built now, and only its playing waits.
    createDelayFun(VICTORY_DELAY_TIME, handler(this, &DuelScreen::playRound, soloRound(fighter, Motion::VICTORY)));
}

void DuelScreen::showFiveElement(const DuelMember& fighter, int element)
{
    elements->showFiveElement(fighter, element);
}

void DuelScreen::showFiveElementAffect(const std::vector<ElementEffect>& effects)
{
    elements->showFiveElementAffect(effects);
    // Brings the bar and the buttons up to date with the abilities, and shows any change of life
    // that is still outstanding.
    exchange->RoundProPertyChange();
}

void DuelScreen::playExchange(bool success) { exchange->playMovieAttackDefense(success); }
void DuelScreen::addCountDown(const DuelMember& fighter) { marks->addCountDown(fighter); }
void DuelScreen::removeCountDown(const DuelMember& fighter) { marks->removeCountDown(fighter); }
void DuelScreen::countDownShine(const DuelMember& fighter) { marks->countDownShine(fighter); }

void DuelScreen::refreshButtons()
{
    // May be called while no duel is on the screen.
    if (layers)
        layers->refreshButtons();
}

void DuelScreen::setBPSceneAlpha(double alpha) { battlePlayer->setSceneAlpha(alpha); }
void DuelScreen::showHandControlPrompt(const std::string& text) { layers->showHandControlPrompt(text); }
void DuelScreen::hideHandControlPrompt() { layers->hideHandControlPrompt(); }
void DuelScreen::showChoseSkillWin(const SkillOffer& offer) { layers->choiceWindow().show(offer); }
void DuelScreen::hideChoseSkillWin() { layers->choiceWindow().hide(); }
void DuelScreen::showSkillDetails(const std::string& text, bool atBottom) { layers->showSkillDetails(text, atBottom); }

/** The choice window also calls this while the layers are being released. */
void DuelScreen::hideSkillDetails()
{
    if (layers)
        layers->hideSkillDetails();
}

void DuelScreen::showResetSkillsWin(
    const Value& nowObj, const SkillList& skills, int allowed, const Handler<const SkillList&>& callBack)
{
    layers->showResetSkillsWin(nowObj, skills, allowed, callBack);
}

void DuelScreen::hideResetSkillsWin() { layers->hideResetSkillsWin(); }
void DuelScreen::showFinalWin(bool isWon, const Handler<>& callBack) { layers->showFinalWin(isWon, callBack); }

}
