#pragma once

#include "SoundChannel.h"

#include <optional>
#include <vector>

namespace rt {

/** The samples of a sound file, decoded at first use. A damaged file leaves them empty, with a log line. */
class SoundSamples final : public Object {
public:
    static constexpr int rate = 44100; // samples per second

    explicit SoundSamples(std::string path)
        : path(std::move(path))
    {
    }

    /** Interleaved: left, right. */
    const std::vector<std::int16_t>& pairs();

private:
    std::string path;
    std::optional<std::vector<std::int16_t>> read;
};

/** A sound effect, or another short sound. */
class Sound final : public Object {
public:
    explicit Sound(const Ref<SoundSamples>& samples)
        : samples(samples)
    {
    }

    /** Each loop begins at `startMilliseconds`. Null when there is nothing to play, or too many sounds are playing. */
    Ref<SoundChannel> play(double startMilliseconds = 0, int loops = 1, double volume = 1, double pan = 0) const;

private:
    const Ref<SoundSamples> samples;
};

/** Adds the sounds of a folder of the application to the class table, by the names of their files. */
void registerSounds(const std::string& folder);

}
