#pragma once

#include "GameFilters.h"
#include "runtime/gpu/Image.h"
#include "runtime/gpu/Sprite.h"
#include "stage/Coord.h"

#include <optional>

namespace game {

/** The GPU sprite of a node: its picture, and in front of it the displays of its descendants. */
class BaseGpuDisplay final : public gpu::Sprite {
public:
    std::string tag;

    void overWriteParam(const std::string& tag);
    /** Position, scale and the like are not reset; the next node that uses the display overwrites them. */
    void Release();

    void setCoord(const Coord& coordinate);
    /** Sets the anchor: the point of the picture that is drawn at the display's position. */
    void setBaseCoord(const Coord& coordinate);
    void setImageData(const Ref<gpu::Texture>& texture);
    void setScale(double x, double y, double z);
    /** Truncated to whole degrees. */
    void setRotation(double degrees);
    void setAlpha(double alpha) { this->alpha = std::clamp(alpha, 0., 1.); }
    void setBlendMode(const std::string& mode) { blendMode = gpu::blendMode(mode); }
    void setVisible(bool visible) { this->visible = visible; }
    void setFilter(const std::string& name, const std::optional<AdjustColor>& colors = {});
    void setSkew(double xDegrees, double yDegrees);

private:
    const Ref<gpu::Image> img = make<gpu::Image>();
};

}
