#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** What the engine asks of a scene. */
class IScene {
public:
    virtual ~IScene() = default;

    virtual double getSceneScale() const = 0;
    /** Its size, where the camera may go, its music. */
    virtual Value getSceneExtrasData() const = 0;
};

}
