#pragma once

#include "GameFilters.h"
#include "runtime/gpu/Image.h"
#include "runtime/gpu/Sprite.h"
#include "stage/Coord.h"

#include <optional>

namespace game {

/** What a node shows on the GPU stage: its picture, and in front of it the displays of the nodes that it holds. */
class BaseGpuDisplay final : public gpu::Sprite {
public:
    std::string tag;

    void overWriteParam(const std::string& tag);
    /** What a display shows beside its picture stays as it was, until the next node writes its own state. */
    void Release();

    void setCoord(const Coord& coordinate);
    /** The point of the picture that lies at the display's place. */
    void setBaseCoord(const Coord& coordinate);
    void setImageData(const Ref<gpu::Texture>& texture);
    void setScale(double x, double y, double z);
    /** Only whole degrees count. */
    void setRotation(double degrees);
    /** Above 1, it is as opaque as at 1. */
    void setAlpha(double alpha) { this->alpha = std::clamp(alpha, 0., 1.); }
    void setBlendMode(const std::string& mode) { blendMode = gpu::blendMode(mode); }
    void setVisible(bool visible) { this->visible = visible; }
    void setFilter(const std::string& name, const std::optional<AdjustColor>& colors = {});
    void setSkew(double xDegrees, double yDegrees);

private:
    const Ref<gpu::Image> img = make<gpu::Image>();
};

}
