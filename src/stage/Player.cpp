/*
 * Starts and ends the engine's connection to a stage. Starting publishes the stage, takes a root
 * view from the pool and checks it once a frame until it is prepared, when the owner's callback
 * runs once. Release undoes this, and drops the callback if the view never became ready.
 */
#include "Player.h"

#include "FrameEvent.h"
#include "ObjectPool.h"

#include "display/BSingleton.h"
#include "display/PlayerView.h"
#include "display/TouchCapture.h"

namespace game {

Player::Player()
    : touches(make<TouchCapture>())
{
}

Player::~Player() = default;

void Player::PlayerOverWriteParam(const Ref<Stage>& stage, const Handler<>& onPrepared)
{
    BSingleton::getInstance().stagePointer = stage;
    prepareCallBack = onPrepared;
    FrameEvent::RegistFrameFun(handler(this, &Player::notifyIfPrepared));
    playerView = ObjectPool::GetObject<PlayerView>();
    playerView->PlayerViewOverWriteParam();
    touches->start(stage);
}

void Player::Release()
{
    touches->stop();
    if (playerView)
        std::exchange(playerView, nullptr)->Release();
    // Needed when the view wasn't ready yet: notifyIfPrepared uses playerView without a null
    // check, and the view is gone by now.
    FrameEvent::DeleteFrameFun(handler(this, &Player::notifyIfPrepared));
    prepareCallBack = {};
    BSingleton::getInstance().stagePointer = nullptr;
}

void Player::notifyIfPrepared()
{
    if (!playerView->getViewPrepared())
        return;
    // The member is emptied before the call, so the callback may release this player or start it
    // again with a new callback.
    std::exchange(prepareCallBack, {})();
    FrameEvent::DeleteFrameFun(handler(this, &Player::notifyIfPrepared));
}

void Player::playerAddEvent(const std::string& type, const BListener& listener)
{
    // Without a view the listener is dropped, not kept for a later view.
    if (playerView)
        playerView->addEventListener(type, listener);
}

void Player::playerRemoveEvent(const std::string& type, const BListener& listener)
{
    if (playerView)
        playerView->removeEventListener(type, listener);
}

}
