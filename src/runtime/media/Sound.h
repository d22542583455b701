#pragma once

#include "SoundChannel.h"

#include <optional>
#include <vector>

namespace rt {

/** The content of a sound file, read when it is first wanted. Damage leaves it empty, with a log line. */
class SoundSamples final : public Object {
public:
    static constexpr int rate = 44100; // in a second

    explicit SoundSamples(std::string path)
        : path(std::move(path))
    {
    }

    /** A pair for each moment, left and right. */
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

    /** Each loop begins at the start. Nothing when there is nothing to hear, or too much sounds already. */
    Ref<SoundChannel> play(double startMilliseconds = 0, int loops = 1, double volume = 1, double pan = 0) const;

private:
    const Ref<SoundSamples> samples;
};

/** Adds the sounds of a folder of the application to the class table, by the names of their files. */
void registerSounds(const std::string& folder);

}
