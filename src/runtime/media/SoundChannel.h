#pragma once

#include "runtime/core/Object.h"

namespace rt {

/** One playback of a sound. Once it has ended, its methods do nothing. */
class SoundChannel final : public Object {
public:
    bool isPlaying() const;
    void stop();
    void setPaused(bool paused);

    double volume() const { return loudness; }
    void setVolume(double volume); // from 0 to 1
    double pan() const { return side; }
    void setPan(double pan); // from -1, all left, to 1, all right

private:
    double loudness = 1;
    double side = 0;
};

}
