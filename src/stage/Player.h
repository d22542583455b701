#pragma once

#include "BEventDispatcher.h"
#include "runtime/core/App.h"

namespace game {

class PlayerView;
class TouchCapture;

/**
 * Connects the engine to the display stage: owns the root view, reports when it is ready, and forwards the touches that
 * the display tree doesn't take.
 */
class Player : public Object {
public:
    ~Player() override;

    // Listeners on the root view, which gets every touch that no object stops.
    void playerAddEvent(const std::string& type, const BListener& listener);
    void playerRemoveEvent(const std::string& type, const BListener& listener);

protected:
    Player();

    void PlayerOverWriteParam(const Ref<Stage>& stage, const Handler<>& onPrepared);
    void Release();

    Ref<PlayerView> playerView;

private:
    void notifyIfPrepared();

    Handler<> prepareCallBack;
    const Ref<TouchCapture> touches;
};

}
