/*
 * Plays samples on a fixed set of mixer channels, where the index of a place is also SDL_mixer's
 * channel number. play() opens the device if needed, clears ended places and takes the first empty
 * one. A SoundChannel doesn't know its number and finds it through placeOf().
 */
#include "Mixer.h"

#include "runtime/core/Log.h"

#include <SDL.h>

namespace rt {

Mixer::~Mixer()
{
    if (!isOpen.value_or(false))
        return;
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool Mixer::open()
{
    if (isOpen)
        return *isOpen;
    constexpr int bufferSize = 1024; // 23 ms
    // A failure is remembered too, so the device is tried only once.
    isOpen = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0
        && Mix_OpenAudioDevice(SoundSamples::rate, AUDIO_S16SYS, 2, bufferSize, nullptr, 0) == 0;
    if (*isOpen)
        Mix_AllocateChannels(static_cast<int>(places.size()));
    else
        logLine(std::string("no sound: ") + SDL_GetError());
    return *isOpen;
}

Ref<SoundChannel> Mixer::play(const Ref<SoundSamples>& samples, std::size_t start, int loops)
{
    const auto& pairs = samples->pairs();
    // Rounds down to a left sample: 7 becomes 6.
    start = start / 2 * 2;
    if (start >= pairs.size() || !open())
        return {};
    clearEnded();
    const auto free = std::find_if(places.begin(), places.end(), [](const auto& place) { return !place.channel; });
    if (free == places.end())
        return {};

    // The chunk points into the vector without a copy, so the place must hold the samples while
    // they play.
    auto* bytes = reinterpret_cast<Uint8*>(const_cast<std::int16_t*>(pairs.data() + start));
    free->chunk = { 0, bytes, static_cast<Uint32>((pairs.size() - start) * sizeof(std::int16_t)), MIX_MAX_VOLUME };
    // SDL_mixer counts the repeats after the first pass: 3 loops become 2, and 0 still plays once.
    if (Mix_PlayChannel(static_cast<int>(free - places.begin()), &free->chunk, std::max(loops, 1) - 1) < 0)
        return {};
    free->samples = samples;
    free->channel = make<SoundChannel>();
    return free->channel;
}

void Mixer::clearEnded()
{
    for (std::size_t i = 0; i < places.size(); ++i)
        if (places[i].channel && !Mix_Playing(static_cast<int>(i)))
            places[i] = {};
}

int Mixer::placeOf(const SoundChannel& channel)
{
    if (!isAppRunning())
        return -1;
    const auto& places = getInstance().places;
    const auto found = std::find_if(
        places.begin(), places.end(), [&](const auto& place) { return place.channel.get() == &channel; });
    const int place = static_cast<int>(found - places.begin());
    return found != places.end() && Mix_Playing(place) ? place : -1;
}

}
