#pragma once

#include "game.h"

namespace game {

namespace AllocatedPropertyEventType {
constexpr auto AssignedAttribe = "commandassignedattribute"; // { logicType, ... }
}

namespace ETAssignedAttribute {
constexpr auto sureAssigned = "sureAssigned"; // ability, dou
constexpr auto close = "close"; // CallBack
}

}
