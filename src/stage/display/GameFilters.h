#pragma once

#include "game.h"

namespace game {

/** Percentages, and the hue in degrees; 0 leaves that side of the colours as it is. */
struct AdjustColor {
    double brightness = 0;
    double contrast = 0;
    double hue = 0;
    double saturation = 0;
};

/** The filters that nodes know by name. */
namespace GameFilters {

constexpr auto CMF_ROLE_SHADOW = "cmf_role_shadow"; // a dark silhouette
constexpr auto ADJUST_COLOR = "cmf_adjustColor"; // goes with an AdjustColor

inline AdjustColor createAdjustColor(double brightness, double contrast, double hue, double saturation)
{
    return { brightness, contrast, hue, saturation };
}

}

}
