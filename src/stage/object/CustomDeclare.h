#pragma once

#include "game.h"

namespace game {

/** Sees to it that the classes of scenes, masks, appendants and effects are found by their full names. */
class CustomDeclare final {
public:
    CustomDeclare();
};

}
