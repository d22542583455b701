#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

class BasePlayer;
class GpuEngine;
class PlayerView;

/** Where the parts of the render engine find one another. */
class BSingleton final : public Object {
public:
    static BSingleton& getInstance() { return single<BSingleton>(); }

    Ref<BasePlayer> player;
    Ref<Stage> stagePointer;
    Ref<PlayerView> viewPointer; // from the start of the view to its release
    Ref<gpu::Stage> gpu; // as long as the adapter is at work
    Ref<GpuEngine> engine;

private:
    OnlyOne<BSingleton> onlyOne { "请使用getSingleton方法获取单例" };
};

}
