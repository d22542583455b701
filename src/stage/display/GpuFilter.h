#pragma once

#include "GameFilters.h"
#include "runtime/display/ColorMatrixFilter.h"

#include <optional>
#include <string>

namespace game::GpuFilter {

/** Null for an unknown name, and for ADJUST_COLOR without `colors`. */
Ref<ColorMatrixFilter> getGpuFilter(const std::string& name, const std::optional<AdjustColor>& colors = {});

Ref<ColorMatrixFilter> getAdjustColorMatrixFilter(double brightness, double contrast, double hue, double saturation);

}
