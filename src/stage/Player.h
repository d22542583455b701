#pragma once

#include "BEventDispatcher.h"
#include "runtime/core/App.h"

namespace game {

class PlayerView;
class TouchCapture;

/**
 * Puts the engine under the display tree: it holds the root view, tells when that can be seen, and hands on the touches
 * that nothing in the display tree takes.
 */
class Player : public Object {
public:
    ~Player() override;

    // The root view hears of all touches that no object stops.
    void playerAddEvent(const std::string& type, const BListener& listener);
    void playerRemoveEvent(const std::string& type, const BListener& listener);

protected:
    Player();

    void PlayerOverWriteParam(const Ref<Stage>& stage, const Handler<>& onPrepared);
    void Release();

    Ref<PlayerView> playerView;

private:
    void tellPrepared();

    Handler<> prepareCallBack;
    const Ref<TouchCapture> touches;
};

}
