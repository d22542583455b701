/*
 * Builds the colour filter for a name from `GameFilters`, either a fixed silhouette or a matrix
 * made from adjustments.
 */
#include "GpuFilter.h"

namespace game::GpuFilter {

namespace {

Ref<ColorMatrixFilter> silhouette()
{
    // Rows have five entries, so 18 is row 3, column 3. With all else zero, colours turn black and
    // alpha falls to 70%.
    constexpr int alphaOfAlpha = 18;
    ColorMatrix rows {};
    rows[alphaOfAlpha] = 0.7f;
    return make<ColorMatrixFilter>(rows);
}

}

Ref<ColorMatrixFilter> getGpuFilter(const std::string& name, const std::optional<AdjustColor>& colors)
{
    if (name == GameFilters::CMF_ROLE_SHADOW)
        return silhouette();
    if (name == GameFilters::ADJUST_COLOR && colors)
        return getAdjustColorMatrixFilter(colors->brightness, colors->contrast, colors->hue, colors->saturation);
    return {};
}

Ref<ColorMatrixFilter> getAdjustColorMatrixFilter(double brightness, double contrast, double hue, double saturation)
{
    // Scales the inputs to fractions: brightness 50 becomes 0.5, and a hue of 90 degrees becomes
    // 0.5 of a half turn.
    return make<ColorMatrixFilter>(colorMatrix({
        .brightness = brightness / 100,
        .contrast = contrast / 100,
        .hue = hue / 180,
        .saturation = saturation / 100,
    }));
}

}
