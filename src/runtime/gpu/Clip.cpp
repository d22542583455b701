/*
 * Plays a row of textures by time: `advance` works out how many frames have passed, and `setFrame`
 * swaps the inherited texture.
 */
#include "Clip.h"

namespace rt::gpu {

namespace {

/** The game's frame times are truncated to microseconds; that must not delay a picture by a whole frame. */
constexpr double tolerance = 0.001; // seconds

}

// The base is initialised first, so it takes the first frame before the list is moved away.
Clip::Clip(std::vector<Ref<Texture>> frames, double framesPerSecond)
    : Image(frames.empty() ? Ref<Texture>() : frames.front())
    , frames(std::move(frames))
    , framesPerSecond(framesPerSecond)
{
}

void Clip::stop()
{
    playing = false;
    setFrame(0);
}

void Clip::setFrame(std::size_t frame)
{
    if (frame >= frames.size())
        return;
    current = frame;
    shownFor = 0;
    texture = frames[frame];
}

void Clip::advance(double seconds)
{
    if (!playing || frames.empty() || framesPerSecond <= 0)
        return;
    // At 12 frames per second, 0.083333 s gives 0.999996 frames, which would round down to 0; with
    // the tolerance it is 1.012, so 1.
    const double elapsed = shownFor + seconds, passed = std::floor((elapsed + tolerance) * framesPerSecond);
    const double reached = double(current) + passed, last = double(frames.size() - 1);
    playing = loop || reached < last;
    // With 4 frames, 2 steps from frame 3 reach 5: a loop shows frame 1, otherwise frame 3 stays
    // and the playing ends.
    setFrame(std::size_t(loop ? std::fmod(reached, last + 1) : std::min(reached, last)));
    // Must follow `setFrame`, which resets it. The rest carries over, and can be slightly negative
    // because of the tolerance.
    shownFor = elapsed - passed / framesPerSecond;
}

}
