#pragma once

#include "MapVo.h"
#include "runtime/gpu/Sprite.h"

namespace game {

/** One picture of the ground. It stays empty if the atlas lacks the picture. */
class MapCellView final : public gpu::Sprite {
public:
    explicit MapCellView(const Ref<MapVo>& vo);

    const Ref<MapVo> vo;

    void dispose();
};

}
