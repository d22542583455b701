#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

class LoadBaseGamedata;

/** The client's first object and the root of all screens: it fits the stage, and brings up one service after another.
 */
class Shell final : public Sprite {
public:
    Shell();
    ~Shell() override;

    /** Nothing can be played here, and the player has been told why. */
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

    Ref<LoadBaseGamedata> loader; // until it has loaded all
    bool isFitted = false;
    bool isWithoutGpu = false;
};

}
