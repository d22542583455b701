#pragma once

#include "Image.h"

namespace rt::gpu {

/**
 * Shows textures one after the other, at the size of the first. It advances only while it is added to the stage's
 * `onFrame`.
 */
class Clip final : public Image {
public:
    explicit Clip(std::vector<Ref<Texture>> frames, double framesPerSecond = 12);

    std::vector<Ref<Texture>> frames;
    double framesPerSecond;
    bool loop = true;

    void play() { playing = true; }
    void pause() { playing = false; }
    /** Goes back to the first frame. */
    void stop();
    bool isPlaying() const { return playing; }
    /** Counted from 0. */
    std::size_t currentFrame() const { return current; }
    void setFrame(std::size_t frame);

    void advance(double seconds);

private:
    std::size_t current = 0;
    double shownFor = 0; // seconds
    bool playing = true;
};

}
