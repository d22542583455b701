#pragma once

#include "game.h"

namespace game {

/** Percentages, except for the hue in degrees. 0 means no change. */
struct AdjustColor {
    double brightness = 0;
    double contrast = 0;
    double hue = 0;
    double saturation = 0;
};

/** The filter names that `setFilter` accepts. */
namespace GameFilters {

constexpr auto CMF_ROLE_SHADOW = "cmf_role_shadow"; // a dark silhouette
constexpr auto ADJUST_COLOR = "cmf_adjustColor"; // needs an AdjustColor

inline AdjustColor createAdjustColor(double brightness, double contrast, double hue, double saturation)
{
    return { brightness, contrast, hue, saturation };
}

}

}
