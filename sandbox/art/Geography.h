#pragma once

#include "runtime/display/Geometry.h"

#include <vector>

/** Where things lie in the sample world, in pixels of the map. */
namespace sandbox::geography {

using Points = std::vector<rt::Point>;

struct Region {
    const char* name;
    rt::Point middle;
};

/** The outlines of the mainland and, after it, of the islands. */
std::vector<Points> coasts();
std::vector<Points> mountainRanges();
/** Each from its source to its mouth. */
std::vector<Points> rivers();
std::vector<Points> lakes();
Points greatWall();
/** The bottom centre of each city. */
Points cities();
/** The routes between neighbouring cities, over land or sea. */
std::vector<Points> routes();
std::vector<Region> regions();

}
