#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

class LoadBaseGamedata;

/** The client's first object and the root of all screens. It sizes the stage and starts the services in order. */
class Shell final : public Sprite {
public:
    Shell();
    ~Shell() override;

    /** The game can't run on this device; the player has been shown the reason. */
    bool hasFailed() const { return isWithoutGpu; }

private:
    void init();
    void ResizeFun();
    void InitStageSize();
    void basePlayerInit();
    void giveUpWithoutGpu();
    void LoadBasadata();
    void InitMvc(bool isLoaded);
    void start();

    Ref<LoadBaseGamedata> loader; // kept until it has finished
    bool isFitted = false;
    bool isWithoutGpu = false;
};

}
