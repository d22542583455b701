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
    /** Music that plays already goes on. */
    void setBgmState(bool on = true) { bgmState = on; }
    bool getBgmState() const { return bgmState; }

    // Nothing when sounds are off, or there is nothing to hear.
    Ref<SoundChannel> playSound(const Ref<Sound>& sound, double volume = 1) const;
    Ref<SoundChannel> playSoundCName(const std::string& name, double volume = 1);

    /** The same one for every call; nothing for a name that is no sound. */
    Ref<Sound> getSoundRes(const std::string& name);

    /** From the beginning, also when it plays already. */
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
