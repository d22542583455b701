#pragma once

#include "game.h"
#include "runtime/gpu/Sprite.h"

namespace game {

/** The GPU sprite of one level, or of the root view with all levels. */
class GpuContainerDisplay final : public gpu::Sprite {
public:
    std::string tag;

    void overWriteParam(const std::string& tag);
    void Release();
};

}
