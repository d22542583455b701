#pragma once

#include "game.h"
#include "runtime/App.h"

namespace rt {
class SoundChannel;
}

namespace game {

/** Plays the sounds of the screens, as far as the player wants them. */
class SoundManager final : public Object {
public:
    static SoundManager& getInstance() { return single<SoundManager>(); }

    Ref<SoundChannel> PlaySound(
        const std::string& name, double volume = 1, int loops = 1, double startMilliseconds = 0);
};

}
