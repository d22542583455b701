#pragma once

#include "Sound.h"
#include "runtime/core/App.h"

#include <SDL_mixer.h>

#include <array>

namespace rt {

/** Mixes all sounds. It opens the audio device for the first one. */
class Mixer final : public Object {
public:
    static Mixer& getInstance() { return single<Mixer>(); }

    ~Mixer() override;

    /** False on a machine without sound. */
    bool open();
    Ref<SoundChannel> play(const Ref<SoundSamples>& samples, std::size_t start, int loops);
    /** The channel's slot in the mixer; -1 when it has ended. */
    static int placeOf(const SoundChannel& channel);

private:
    struct Place {
        Ref<SoundChannel> channel;
        Ref<SoundSamples> samples; // the device reads them
        Mix_Chunk chunk {};
    };

    void clearEnded();

    std::optional<bool> isOpen; // no value before the first sound
    std::array<Place, 32> places;
};

}
