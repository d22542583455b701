/*
 * Controls one playback, asking Mixer::placeOf() for its channel number at each call, since the
 * number is valid only while the sound lasts. Volume and pan are clamped and stored even after the
 * end, so their getters still answer.
 */
#include "SoundChannel.h"

#include "Mixer.h"

namespace rt {

bool SoundChannel::isPlaying() const { return Mixer::placeOf(*this) >= 0; }

void SoundChannel::stop()
{
    if (const int place = Mixer::placeOf(*this); place >= 0)
        Mix_HaltChannel(place);
}

void SoundChannel::setPaused(bool paused)
{
    if (const int place = Mixer::placeOf(*this); place >= 0)
        paused ? Mix_Pause(place) : Mix_Resume(place);
}

void SoundChannel::setVolume(double volume)
{
    loudness = std::clamp(volume, 0.0, 1.0);
    if (const int place = Mixer::placeOf(*this); place >= 0)
        Mix_Volume(place, static_cast<int>(std::lround(loudness * MIX_MAX_VOLUME)));
}

void SoundChannel::setPan(double pan)
{
    side = std::clamp(pan, -1.0, 1.0);
    // The nearer side stays at full loudness and the other fades: a pan of 0.5 gives 128 on the
    // left and 255 on the right.
    const auto loudnessAt = [](double share) { return static_cast<Uint8>(std::lround(std::min(share, 1.0) * 255)); };
    if (const int place = Mixer::placeOf(*this); place >= 0)
        Mix_SetPanning(place, loudnessAt(1 - side), loudnessAt(1 + side));
}

}
