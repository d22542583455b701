#pragma once

#include "BlendMode.h"
#include "ColorTransform.h"
#include "Geometry.h"

#include <optional>

namespace rt {

/** How something is drawn into a picture, apart from its position. */
struct DrawStyle {
    ColorTransform colorTransform = {};
    BlendMode blendMode = BlendMode::normal;
    std::optional<Rectangle> clip = {}; // in the picture's own pixels; nothing is drawn outside

    /** Changes nothing inside the clip. */
    bool isPlain() const { return blendMode == BlendMode::normal && colorTransform.isPlain(); }
};

}
