#pragma once

#include "game.h"

namespace game {

namespace AllocatedPropertyEventType {
constexpr auto AssignedAttribe = "commandassignedattribute"; // { logicType, ... }
}

namespace ETAssignedAttribute {
constexpr auto sureAssigned = "sureAssigned"; // with ability and dou (1: double allocation)
constexpr auto close = "close"; // with CallBack: notify the opener
}

}
