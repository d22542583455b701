#pragma once

#include "MapVo.h"
#include "runtime/gpu/Sprite.h"

namespace game {

/** A picture of the ground; nothing when the atlas has none of this name. */
class MapCellView final : public gpu::Sprite {
public:
    explicit MapCellView(const Ref<MapVo>& vo);

    const Ref<MapVo> vo;

    void dispose();
};

}
