#pragma once

#include "GameFilters.h"
#include "runtime/display/ColorMatrixFilter.h"

#include <optional>
#include <string>

namespace game::GpuFilter {

/** Empty when the name has no filter, or lacks the colours that it goes with. */
Ref<ColorMatrixFilter> getGpuFilter(const std::string& name, const std::optional<AdjustColor>& colors = {});

Ref<ColorMatrixFilter> getAdjustColorMatrixFilter(double brightness, double contrast, double hue, double saturation);

}
