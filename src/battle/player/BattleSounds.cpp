/*
 * Plays sounds by name through a cache that asks the subclass only on a miss.
 */
#include "BattleSounds.h"

namespace game {

Ref<SoundChannel> BattleSounds::PlaySound(const std::string& name, double volume)
{
    if (!soundState)
        return {};
    // A failed lookup leaves a null entry, so the next call with this name asks `getSoundRes`
    // again.
    auto& sound = sounds[name];
    if (!sound)
        sound = getSoundRes(name);
    return PlaySound(sound, volume);
}

Ref<SoundChannel> BattleSounds::PlaySound(const Ref<Sound>& sound, double volume) const
{
    return soundState && sound ? sound->play(0, 1, volume) : nullptr;
}

}
