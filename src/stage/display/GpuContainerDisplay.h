#pragma once

#include "game.h"
#include "runtime/gpu/Sprite.h"

namespace game {

/** Holds the displays of one level, or all levels. */
class GpuContainerDisplay final : public gpu::Sprite {
public:
    std::string tag;

    void overWriteParam(const std::string& tag);
    void Release();
};

}
