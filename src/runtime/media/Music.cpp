/*
 * Streams one long sound at a time through SDL_mixer's music track. The variable playing tells
 * which object started it last, so stop() on another object leaves the track alone. play() needs a
 * load() that succeeded.
 */
#include "Music.h"

#include "Mixer.h"
#include "runtime/core/Log.h"

namespace rt {

namespace {

const Music* playing = nullptr;

}

Music::~Music()
{
    if (playing == this)
        playing = nullptr;
    Mix_FreeMusic(file); // this also stops it
}

void Music::load(const std::string& path)
{
    // The request is marked before the attempt, so a failed one isn't repeated.
    if (std::exchange(isAsked, true) || !Mixer::getInstance().open())
        return;
    constexpr int closesFile = 1;
    if (auto* source = SDL_RWFromFile(path.c_str(), "rb"))
        file = Mix_LoadMUSType_RW(source, MUS_NONE, closesFile);
    if (file)
        app().clock.after(0, handler(this, &Music::tellLoaded));
    else
        logLine("no music in " + path + ": " + SDL_GetError());
}

bool Music::play(int loops, double volume)
{
    if (!file)
        return false;
    Mix_VolumeMusic(static_cast<int>(std::lround(std::clamp(volume, 0.0, 1.0) * MIX_MAX_VOLUME)));
    if (Mix_PlayMusic(file, loops) != 0)
        return false;
    playing = this;
    return true;
}

void Music::stop()
{
    if (playing == this)
        Mix_HaltMusic();
}

}
