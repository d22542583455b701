#pragma once

#include "runtime/core/Object.h"

namespace rt {
class Picture;
}

namespace sandbox {

constexpr int mapHeight = 1024;
constexpr int mapWidth = 3119;

/** The whole world from above: land and sea, mountains, rivers, the wall, and roads between the cities. */
rt::Ref<rt::Picture> paintWorld();
/** White drifts that cover what is not known yet. */
rt::Ref<rt::Picture> paintClouds(int width, int height);

}
