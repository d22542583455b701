#pragma once

#include "Synthesizer.h"

#include <functional>

namespace rt {
class Picture;
}

namespace sandbox {

struct Film {
    int width; // both even
    int height;
    int framesPerSecond;
    int frames;
    std::function<void(rt::Picture& picture, int frame)> draw;
    Recording sound = {}; // stereo, or empty
};

/** The content of an MP4 file. */
std::string writeVideo(const Film& film);

}
