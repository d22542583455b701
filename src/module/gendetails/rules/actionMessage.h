#pragma once

#include "ShownGeneral.h"

#include "runtime/display/Geometry.h"

namespace game {

/** The message with which the control of that name starts its action on the general. */
Value actionMessage(const std::string& key, const ShownGeneral& general, int followerPage,
    std::optional<Point> startpoint, const Value& extra);

/** Why that action can't begin; empty when it can. */
std::string actionRefusal(const std::string& key, const ShownGeneral& general);

}
