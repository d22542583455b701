/*
 * Starts, runs and stops the engine. Starting registers `BasePlayerLoop` as a frame function,
 * which advances the objects and then the view; `Release` unregisters it and frees what the engine
 * holds.
 */
#include "BasePlayer.h"

#include "FrameEvent.h"

#include "display/BSingleton.h"
#include "display/PlayerView.h"

namespace game {

namespace {

constexpr Point standardGameSize { 1136, 640 }; // the screen size that the art is made for

}

// The singleton gets a reference to the player as soon as it is constructed.
BasePlayer::BasePlayer() { BSingleton::getInstance().player = Ref<BasePlayer>(this); }

void BasePlayer::BasePlayerOverWriteParam(
    const Ref<Stage>& stage, Point gameSize, Point scale, const Handler<>& onPrepared)
{
    PlayerOverWriteParam(stage, onPrepared);
    basePlayerRunning = true;
    gameUIScale = scale;
    gameUISize = gameSize;
    FrameEvent::RegistFrameFun(handler(this, &BasePlayer::BasePlayerLoop));
}

void BasePlayer::Release()
{
    // Comes first, so that the loop isn't left registered while its objects are released.
    FrameEvent::DeleteFrameFun(handler(this, &BasePlayer::BasePlayerLoop));
    objects->release();
    resources->Release();
    releaseSounds();
    basePlayerRunning = false;
    Player::Release();
}

void BasePlayer::BasePlayerLoop()
{
    objects->objectPlayLoop();
    objects->objectFrameLoop(cameraLens, viewSize, masterRoleCoord);
    playerView->FrameFun();
}

double BasePlayer::getObjectEqualScale() const
{
    // The smaller ratio makes both sides fit: 2272 x 960 gives min(2, 1.5) = 1.5.
    return std::min(gameUISize.x / standardGameSize.x, gameUISize.y / standardGameSize.y);
}

void BasePlayer::setCameraLens(double x, double y, double width, double height)
{
    cameraLens = { x, y, width == 0 ? cameraLens.width : width, height == 0 ? cameraLens.height : height };
    // The world moves against the camera: x = 100 puts the origin at -100, and a view scaled by 2
    // at -200.
    viewPoint = { -x, -y };
    if (playerView) // its position is in pixels, not affected by its own scale
        playerView->setCoord({ -x * playerView->scaleX, -y * playerView->scaleY });
}

void BasePlayer::addSpecialDisplay(
    const std::string& tag, const Ref<Object>& object, const Ref<gpu::Node>& display, double weight)
{
    // Without a view the call does nothing; the display isn't kept for later.
    if (playerView)
        playerView->addSpecialDisplay(tag, object, display, weight);
}

void BasePlayer::removeSpecialDisplay(const std::string& tag)
{
    if (playerView)
        playerView->removeSpecialDisplay(tag);
}

}
