#pragma once

#include <SDL_mixer.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstdlib>
#include <thread>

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
    /** The peak level during the next tenth of a second, from 0 to 32767. */
    Loudness listen()
    {
        left = right = 0;
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        return { left, right };
    }

private:
    static void hear(void* own, Uint8* bytes, int size)
    {
        auto& speaker = *static_cast<Loudspeaker*>(own);
        const auto* numbers = reinterpret_cast<const Sint16*>(bytes);
        for (int i = 0; i + 1 < size / 2; i += 2) {
            speaker.left = std::max<int>(speaker.left, std::abs(numbers[i]));
            speaker.right = std::max<int>(speaker.right, std::abs(numbers[i + 1]));
        }
    }

    std::atomic<int> left = 0;
    std::atomic<int> right = 0;
};

}
