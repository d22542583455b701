#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

class BasePlayer;
class GpuEngine;
class PlayerView;

/** The instances that the parts of the render engine share. */
class BSingleton final : public Object {
public:
    static BSingleton& getInstance() { return single<BSingleton>(); }

    Ref<BasePlayer> player;
    Ref<Stage> stagePointer;
    Ref<PlayerView> viewPointer; // null unless the view is running
    Ref<gpu::Stage> gpu; // null unless `engine` is set
    Ref<GpuEngine> engine;

private:
    OnlyOne<BSingleton> onlyOne { "请使用getSingleton方法获取单例" };
};

}
