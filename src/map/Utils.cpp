/*
 * Turns a type into its readable, dotted class name, and a pair of points into a direction.
 */
#include "Utils.h"

#include <cxxabi.h>

namespace game::Utils {

std::string getClassName(const std::type_info& type)
{
    int status = 0;
    const std::unique_ptr<char, void (*)(void*)> readable(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), std::free);
    // If demangling fails, the raw name from the type information serves instead.
    const std::string name = readable ? readable.get() : type.name();
    // Only the first "::" becomes a dot, so game::Utils::Pool gives game.Utils::Pool.
    const auto end = name.find("::");
    return end == std::string::npos ? name : name.substr(0, end) + "." + name.substr(end + 2);
}

std::string getClassName(const Object* object) { return object ? getClassName(typeid(*object)) : ""; }

double getPointAngle(Point from, Point to) { return std::atan2(to.x - from.x, to.y - from.y); }

}
