#pragma once

#include "game.h"
#include "runtime/media/Sound.h"

#include <map>
#include <string>

namespace game {

/** Plays a duel's sounds, and holds the on/off switches for sound and music. */
class BattleSounds {
public:
    virtual ~BattleSounds() = default;

    // Both return null while sound is off, or if there is no such sound.
    Ref<SoundChannel> PlaySound(const std::string& name, double volume = 1);
    Ref<SoundChannel> PlaySound(const Ref<Sound>& sound, double volume = 1) const;

    void SetBgmState(bool on = true) { bgmState = on; }
    void SetSoundState(bool on = true) { soundState = on; }
    bool GetBgmState() const { return bgmState; }
    bool GetSoundState() const { return soundState; }

    virtual Ref<Sound> getSoundRes(const std::string& className) const = 0;

protected:
    /** Clears the cache. Sounds that are playing continue. */
    void soundRelease() { sounds.clear(); }

private:
    std::map<std::string, Ref<Sound>> sounds;
    bool bgmState = true;
    bool soundState = true;
};

}
