#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** The interface of a scene, as the engine uses it. */
class IScene {
public:
    virtual ~IScene() = default;

    virtual double getSceneScale() const = 0;
    /** A record with its size, the camera's range and its music. */
    virtual Value getSceneExtrasData() const = 0;
};

}
