/*
 * Joins the parts that draw a duel and moves them frame by frame. Init builds the clip layers and
 * the view, then registers monitorFrameFun, which advances particles, fighters and view in that
 * order. Release takes this apart again, while the parts themselves live as long as the player and
 * are reused. `viewer` and `owner` are null outside that span, and the methods that forward to
 * them test for it.
 */
#include "BattlePlayer.h"

#include "FrameSchedule.h"
#include "RoundRunner.h"
#include "Singleton.h"
#include "action/logicBase.h"
#include "data/DataClassList.h"
#include "runtime/display/Bitmap.h"
#include "runtime/text/TextField.h"
#include "stage/BPSingletonClass.h"
#include "stage/PlayerBaseFun.h"
#include "view/FighterList.h"
#include "view/GrainPool.h"
#include "view/PleaseWait.h"
#include "view/SceneSetter.h"
#include "view/gpuViewer.h"

namespace game {

namespace {

constexpr double gpuWarmUp = 10; // milliseconds
constexpr double lowestWeight = 0;

// Accepts an art name, a bitmap or a picture. A name is looked up in the pools; a bitmap yields
// the picture that it shows.
Ref<Picture> pictureFrom(const Value& source)
{
    if (source.isText())
        return BattlePools::getClassBmd(source.toText());
    const auto* bitmap = source.as<Bitmap>();
    return bitmap ? bitmap->picture : Ref<Picture>(source.as<Picture>());
}

}

// The parts receive a player that is still being built. The view and the clip layers are declared
// after them and do not exist yet, so the constructors of the parts must not use these.
BattlePlayer::BattlePlayer()
    : schedule(make<FrameSchedule>())
    , dataClassList(make<DataClassList>(*this))
    , fighterList(make<FighterList>(*this))
    , scene(make<SceneSetter>(*this))
    , grains(make<GrainPool>())
    , waitClips(make<PleaseWait>(*this))
    , runner(make<RoundRunner>(*this))
{
    // The player built last takes this place.
    Singleton::getSingleton().battlePlayer = this;
    runner->roundInit();
}

BattlePlayer::~BattlePlayer() = default;

void BattlePlayer::Init(
    BattleOwner& newOwner, const Ref<Stage>& newStage, int width, int height, const Handler<>& readyCallBack)
{
    // A view means that an earlier Init is still in force. It is released before `owner` is set,
    // because Release ends by clearing `owner`.
    if (viewer)
        Release();
    owner = &newOwner;
    stage = newStage.get();
    // Must precede coreInit, which registers a frame function with the schedule.
    schedule->Init();
    coreInit(width, height, readyCallBack);
}

void BattlePlayer::Release()
{
    app().keepUntilFrameEnd(Ref<Object>(this)); // the duel may end inside one of this object's frame functions
    // Runs while the schedule and the owner are still in place: it removes a frame function from
    // the one, and parts being released can still reach the other.
    coreRelease();
    schedule->Release();
    MainLoadClass::Release();
    owner = nullptr;
}

void BattlePlayer::coreInit(int width, int height, const Handler<>& readyCallBack)
{
    programWidth = width;
    programHeight = height;
    grains->grainInit();
    battleSprInit();
    gpuInit(readyCallBack);
    runner->roundInit();
    // Comes last because monitorFrameFun dereferences `viewer` and works on parts that the steps
    // above prepare.
    registFrameRateFun(handler(this, &BattlePlayer::monitorFrameFun));
}

void BattlePlayer::coreRelease()
{
    // Comes first, so that no later frame reaches monitorFrameFun once the view is gone.
    deleteFrameRateFun(handler(this, &BattlePlayer::monitorFrameFun));
    runner->roundRelease();
    gpuRelease();
    battleSprRelease();
    Singleton::getSingleton().defaultResBase.Release();
    scene->sceneRelease();
    fighterList->fighterRelease();
    dataClassList->releaseDataClassList();
    grains->grainRelease();
    soundRelease();
}

void BattlePlayer::battleSprInit()
{
    battleSpr = make<Sprite>();
    // The lower layer is added first, so clips in the upper one are drawn over it.
    battleSpr->add(fighterDownSpr);
    battleSpr->add(fighterUPSpr);
    add(battleSpr);
    waitClips->Init();
}

void BattlePlayer::battleSprRelease()
{
    waitClips->Release();
    // Both layers outlive the duel and are added again by the next battleSprInit; clips left in
    // them would show up in the next duel.
    fighterDownSpr->removeAll();
    fighterUPSpr->removeAll();
    releaseData(std::exchange(battleSpr, nullptr));
}

void BattlePlayer::gpuInit(const Handler<>& readyCallBack)
{
    // The view comes from an object pool and may have served before, so its callback is handed
    // over separately rather than at construction.
    viewer = getObject<gpuViewer>();
    viewer->overWriteParam(readyCallBack);
    // Without a base player the view still exists, but is not attached to a render engine;
    // gpuRelease makes the same test.
    if (const auto engine = BPSingletonClass::getInstance().basePlayer)
        engine->addSpecialDisplay(gpuViewer::displayTag, viewer, viewer, lowestWeight);
}

void BattlePlayer::gpuRelease()
{
    if (!viewer)
        return;
    // Detached before it is released, so the engine does not keep a view that has gone back to the
    // pool.
    if (const auto engine = BPSingletonClass::getInstance().basePlayer)
        engine->removeSpecialDisplay(gpuViewer::displayTag);
    viewer->Release();
    // `viewer` is null before the pool gets the object, so the guards in the other methods already
    // see no view.
    returnObject(std::exchange(viewer, nullptr));
}

void BattlePlayer::monitorFrameFun()
{
    // Needs no test: this function is registered after gpuInit and removed before gpuRelease.
    grains->grainFrameFun(*viewer);
    fighterList->fighterFrameMove();
    if (viewer) // a listener for the end of a round may have released the player
        viewer->viewPlayLoop();
}

void BattlePlayer::setFighterScale(double scale) { fighterList->fighterScale = scale; }

void BattlePlayer::setSmoothingMode(const std::string& mode)
{
    fighterList->fighterSmoothingMode = scene->sceneSmoothingMode = gpu::smoothing(mode);
}

void BattlePlayer::setDecodeFormat(int format) { dataClassList->DecodeFormat = format; }

void BattlePlayer::tryRunGpu(const Handler<>& callBack)
{
    gpuCallBack = callBack;
    app().clock.after(gpuWarmUp, handler(this, &BattlePlayer::onGpuTried));
}

// The member is emptied before the call, so a callback that calls tryRunGpu again does not lose
// its new handler.
void BattlePlayer::onGpuTried() { std::exchange(gpuCallBack, {})(); }

void BattlePlayer::registFrameRateFun(const Handler<>& function) { schedule->registFrameRateFun(function); }

void BattlePlayer::deleteFrameRateFun(const Handler<>& function) { schedule->deleteFrameRateFun(function); }

void BattlePlayer::createDelayFun(int frames, const Handler<>& function) { schedule->createDelayFun(frames, function); }

void BattlePlayer::playRound(const std::vector<Round>& newRounds)
{
    // Events are dispatched in here, and a listener may drop the last other reference to the
    // player.
    const Ref<BattlePlayer> kept(this);
    runner->playRound(newRounds);
}

std::optional<Rectangle> BattlePlayer::getFighterBodyRect(const std::string& tag) const
{
    const auto fighter = fighterList->getFighterByTag(tag);
    return fighter ? std::optional(fighter->getFighterBodyRect()) : std::nullopt;
}

std::optional<Point> BattlePlayer::getFighterNowXY(const std::string& tag) const
{
    const auto fighter = fighterList->getFighterByTag(tag);
    return fighter ? std::optional(fighter->getFighterNowXY()) : std::nullopt;
}

/** The position is ignored: the scene always starts at the view's top left corner. */
void BattlePlayer::setScene(
    const std::string& className, int width, int height, Point, const Handler<const Value&>& callBack)
{
    // Without a view `callBack` is not called, so nobody should wait for it then.
    if (viewer)
        scene->setScene(className, width, height, callBack);
}

void BattlePlayer::setSceneAlpha(double value)
{
    if (viewer)
        viewer->setSceneAlpha(value);
}

void BattlePlayer::setUIAlpha(double value)
{
    if (viewer)
        viewer->setUIAlpha(value);
}

void BattlePlayer::setTitleView(const Ref<gpu::Node>& title)
{
    if (viewer)
        viewer->setTitleView(title);
}

void BattlePlayer::startShake(int life, int stepX, int stepY)
{
    if (viewer)
        viewer->startShake(life, stepX, stepY);
}

void BattlePlayer::createGrain(const GrainRecord& record) { grains->createGrain(record); }

Ref<Grain> BattlePlayer::getGrainByTag(const std::string& tag) const { return grains->getGrainByTag(tag); }

Ref<gpu::Sprite> BattlePlayer::getGpuGrainSpr() const { return viewer ? viewer->getGpuGrainSpr() : nullptr; }

Value BattlePlayer::createBmdTexture(const Picture& picture, std::string_view atlasXml, const Handler<>& callBack)
{
    // The texture list is returned at once, before this callback runs; 1 means the frame after the
    // next.
    if (callBack)
        createDelayFun(1, callBack);
    return createTextureList(make<gpu::Texture>(picture), atlasXml);
}

// Calls back before it returns, in every case. If either source yields no picture, the callback
// receives null and has to test for it.
void BattlePlayer::createPicByChannel(
    const Value& colors, const Value& mask, const Handler<const Ref<Picture>&>& callBack)
{
    const auto colorPicture = pictureFrom(colors), maskPicture = pictureFrom(mask);
    const auto joined
        = colorPicture && maskPicture ? PlayerBaseFun::createPicCopyChannel(*colorPicture, *maskPicture) : nullptr;
    // The owner is needed just for the debug text; the picture is made without one too.
    if (owner && joined)
        owner->addText("masked a picture of " + std::to_string(joined->width) + " x " + std::to_string(joined->height));
    callBack(joined);
}

// Like the forwarding methods below, this may be called after Release, when `owner` is null.
std::string BattlePlayer::getResURL(const std::string& className) const
{
    return owner ? owner->getResURL(className) : "";
}

std::string BattlePlayer::getSceneRoot(const std::string& className) const
{
    return owner ? owner->getSceneRoot(className) : "";
}

std::string BattlePlayer::getFighterRoot(const std::string& className) const
{
    return owner ? owner->getFighterRoot(className) : "";
}

Point BattlePlayer::getFighterPos(const std::string& tag) const { return owner ? owner->getFighterPos(tag) : Point(); }

int BattlePlayer::getFighterAngle(const std::string& tag) const { return owner ? owner->getFighterAngle(tag) : 0; }

Ref<Sound> BattlePlayer::getSoundRes(const std::string& className) const
{
    return owner ? owner->getSoundRes(className) : nullptr;
}

bool BattlePlayer::IsExists(const std::string& path) const { return owner && owner->IsExists(path); }

double BattlePlayer::calc(std::string_view expression) { return calculateClass().calculate(expression); }

// The field is made on first use. Text added while the player is off the stage is kept, and
// appears with the first call made on it.
void BattlePlayer::appendText(const std::string& text)
{
    if (!debugText)
        debugText = make<TextField>();
    debugText->appendText(text);
    if (isOnStage())
        app().stage->add(debugText);
}

void BattlePlayer::addBmd(const Ref<Picture>& picture)
{
    // The stage is held weakly. Before Init, or once the stage is gone, the picture is added to
    // the player itself; the cast gives both branches the common type Sprite.
    const auto shownOn = stage.lock();
    (shownOn ? static_cast<Sprite&>(*shownOn) : *this).add(make<Bitmap>(picture));
}

// This and the accessors below are valid for the player's whole life, unlike view(), which is null
// without a running duel.
DataClassList& BattlePlayer::dataClasses() const { return *dataClassList; }

FighterList& BattlePlayer::fighters() const { return *fighterList; }

RoundRunner& BattlePlayer::rounds() const { return *runner; }

PleaseWait& BattlePlayer::pleaseWait() const { return *waitClips; }

}
