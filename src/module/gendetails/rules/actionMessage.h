#pragma once

#include "ShownGeneral.h"

#include "runtime/display/Geometry.h"

namespace game {

/** The message that starts the action `key` on the general. */
Value actionMessage(const std::string& key, const ShownGeneral& general, int followerPage,
    std::optional<Point> startpoint, const Value& extra);

/** The message why the action can't start; empty if it can. */
std::string actionRefusal(const std::string& key, const ShownGeneral& general);

}
