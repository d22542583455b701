#pragma once

#include "runtime/core/Object.h"
#include "runtime/display/Geometry.h"

#include <vector>

namespace rt {
class Picture;
}

namespace sandbox {

constexpr int mapHeight = 1024;
constexpr int mapWidth = 3119;

/** The whole world from above: land and sea, mountains, rivers, the wall, and roads between the cities. */
rt::Ref<rt::Picture> paintWorld();
/** To be stretched over a map of this width. They leave it clear around the given places. */
rt::Ref<rt::Picture> paintClouds(int width, const std::vector<rt::Point>& clearings);

}
