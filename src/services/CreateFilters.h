#pragma once

#include "game.h"
#include "runtime/display/ColorMatrixFilter.h"

namespace game::CreateFilters {

/** Changes all colours alike: the hue in degrees, the others from -100 to 100. 0 means no change. */
inline Ref<Filter> CreateColorMatrixFilter(int hue = 0, int saturation = 0, int brightness = 0, int contrast = 0)
{
    return ColorMatrixFilter::adjusting(hue, saturation, brightness, contrast);
}

}
