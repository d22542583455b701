#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** The interface of a skill effect, as the engine uses it. */
class ISkillEffect {
public:
    virtual ~ISkillEffect() = default;

    /** A record with the step at which each target is hit, and the effect's length. */
    virtual Value getExtrasData() const = 0;
};

}
