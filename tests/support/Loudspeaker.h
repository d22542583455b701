#pragma once

#include <SDL_mixer.h>

#include <algorithm>
#include <condition_variable>
#include <cstdlib>
#include <mutex>

namespace game {

/** Measures the mixer's output. Create it after the first sound has opened the audio device. */
class Loudspeaker {
public:
    Loudspeaker() { Mix_SetPostMix(&hear, this); }
    ~Loudspeaker() { Mix_SetPostMix(nullptr, nullptr); }

    struct Loudness {
        int left = 0;
        int right = 0;
    };
    /** Waits for the next tenth of a second of sound, and returns its peak level, from 0 to 32767. */
    Loudness listen()
    {
        std::unique_lock lock(mutex);
        heard = {};
        missing = MIX_DEFAULT_FREQUENCY / 10;
        change.wait(lock, [this] { return missing <= 0; });
        return heard;
    }

private:
    static void hear(void* own, Uint8* bytes, int size)
    {
        auto& speaker = *static_cast<Loudspeaker*>(own);
        const auto* numbers = reinterpret_cast<const Sint16*>(bytes);
        const int pairs = size / 4;
        const std::lock_guard lock(speaker.mutex);
        for (int i = 0; i < pairs; ++i) {
            speaker.heard.left = std::max<int>(speaker.heard.left, std::abs(numbers[2 * i]));
            speaker.heard.right = std::max<int>(speaker.heard.right, std::abs(numbers[2 * i + 1]));
        }
        speaker.missing -= pairs;
        speaker.change.notify_all();
    }

    std::mutex mutex;
    std::condition_variable change;
    Loudness heard;
    int missing = 0; // pairs of samples until the tenth of a second is over
};

}
