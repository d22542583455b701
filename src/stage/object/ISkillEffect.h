#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** What the engine asks of a skill's effect. */
class ISkillEffect {
public:
    virtual ~ISkillEffect() = default;

    /** When it hits whom, and how long it lasts. */
    virtual Value getExtrasData() const = 0;
};

}
