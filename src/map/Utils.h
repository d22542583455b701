#pragma once

#include "game.h"
#include "runtime/core/Object.h"
#include "runtime/display/Geometry.h"

/** What classes of the map share. */
namespace game::Utils {

/** A class by its full name, with a point after the package. */
std::string getClassName(const std::type_info& type);
/** Empty for no object. */
std::string getClassName(const Object* object);

/** Radians, counted from the direction down the screen, towards the right. */
double getPointAngle(Point from, Point to);

}
