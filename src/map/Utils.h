#pragma once

#include "game.h"
#include "runtime/core/Object.h"
#include "runtime/display/Geometry.h"

/** Small helpers of the map's classes. */
namespace game::Utils {

/** The qualified name with a dot after the namespace, such as "game.CityView". */
std::string getClassName(const std::type_info& type);
/** Empty for null. */
std::string getClassName(const Object* object);

/** In radians; 0 points down the screen, and positive angles turn towards the right. */
double getPointAngle(Point from, Point to);

}
