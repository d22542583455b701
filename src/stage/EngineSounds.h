#pragma once

#include "game.h"
#include "runtime/media/Sound.h"

#include <map>

namespace game {

class EngineMusic;

/** The sounds of the engine's objects, and its music. */
class EngineSounds {
public:
    EngineSounds();
    ~EngineSounds();

    void setSoundState(bool on = true) { soundState = on; }
    bool getSoundState() const { return soundState; }
    /** Doesn't stop music that is already playing. */
    void setBgmState(bool on = true) { bgmState = on; }
    bool getBgmState() const { return bgmState; }

    // Both return null if sounds are off or the sound is missing.
    Ref<SoundChannel> playSound(const Ref<Sound>& sound, double volume = 1) const;
    Ref<SoundChannel> playSoundCName(const std::string& name, double volume = 1);

    /** Cached by name; null for an unknown name. */
    Ref<Sound> getSoundRes(const std::string& name);

    /** Restarts the music if it is already playing. */
    void playBgm(const std::string& name, double volume = 1);
    void stopPlayBgm(const std::string& name);

protected:
    void releaseSounds();

private:
    bool soundState = true;
    bool bgmState = true;
    std::map<std::string, Ref<Sound>> soundResObj;
    std::map<std::string, Ref<EngineMusic>> bgmResObj;
};

}
