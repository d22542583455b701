#pragma once

#include "display/GpuParam.h"
#include "runtime/App.h"

namespace game {

/** The render engine: it draws the map and the battles on the GPU stage under the display tree. */
class BasePlayer final : public Object, public GpuParam {
public:
    BasePlayer();

    /** Starts the engine. It calls back in the first frame in which it can draw. */
    void BasePlayerOverWriteParam(
        const Ref<Stage>& stage, Point gameSize, Point scale = { 1, 1 }, const Handler<>& onReady = {});
    /** How many of the engine's frames one step of an animation lasts. */
    void setRolePlayRate(int frames = 1) { rolePlayRate = frames; }
    void setScenePlayRate(int frames = 1) { scenePlayRate = frames; }

private:
    int rolePlayRate = 1;
    int scenePlayRate = 1;
};

/** Holds the one engine. */
class BPSingletonClass final : public Object {
public:
    static BPSingletonClass& getInstance() { return single<BPSingletonClass>(); }

    Ref<BasePlayer> basePlayer;

private:
    OnlyOne<BPSingletonClass> onlyOne { "BPSingletonClass is singleton!" };
};

}
