#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

/** Turns the app's life-cycle events into the shell's notice, and keeps the back key from closing the game. */
class RuntimeAPI final : public Object {
public:
    static RuntimeAPI& getInstance() { return single<RuntimeAPI>(); }

    // A second call changes nothing.
    void InitNativeEvt();
    void ReleaseNativeEvt();

    // Does nothing: a desktop's screen never rotates.
    void InitStageOrientationEvt(const Ref<Stage>& stage);
    void ReleaseStageOrientationEvt(const Ref<Stage>&) { }

private:
    void onEvent(const char* type);
    void onKey(KeyEvent& key);

    OnlyOne<RuntimeAPI> onlyOne { "RuntimeAPI is singleton!" };
};

}
