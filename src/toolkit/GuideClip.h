#pragma once

#include "game.h"
#include "runtime/display/Clip.h"

namespace game {

/** A clip that teaches the player something. It plays by itself once it is on the stage. */
class GuideClip : public Clip {
public:
    using Clip::Clip;

    /** Keeps the function, and calls it when the clip has come to its last frame. */
    virtual void SetCallBack(const Handler<>& fun) = 0;
};

}
