#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/media/Music.h"
#include "runtime/media/SoundChannel.h"

#include "runtime/core/App.h"

namespace game {

/** Plays the sounds of the screens and the music, unless the player has turned them off. */
class SoundManager final : public Object {
public:
    static SoundManager& getInstance() { return single<SoundManager>(); }

    SoundManager();

    // What the player can switch off.
    static constexpr auto SOUND_TYPE_YX = "yx"; // the sounds of the screens
    static constexpr auto SOUND_TYPE_BMG = "bgm"; // the music
    static constexpr auto SOUND_TYPE_FIGHT_YX = "fightyx"; // the sounds of a battle, which reads this setting itself
    static constexpr auto SOUND_TYPE_FIGHT_BMG = "fightbgm";
    static constexpr auto SOUND_TYPE_HEAD = "head"; // the video when the game starts
    static constexpr auto VIP_HIDE = "hideVIP"; // a row among the settings that is no sound

    /** Null when there is no such sound, or the player has turned sounds off. */
    Ref<SoundChannel> PlaySound(
        const std::string& name, double volume = 1, int loops = 1, double startMilliseconds = 0);
    /** Starts or stops the music of a chapter; below 0 of the current one. */
    void PlayBgm(bool on = true, double volume = 0.2, int index = -1);

    /** Reads the player's sound settings again. */
    void RefreshSoundState();
    void SaveSoundState(const std::string& type = SOUND_TYPE_BMG, bool on = true);
    /** False for a type that is no sound. */
    bool GetSoundState(const std::string& type = SOUND_TYPE_BMG);

    void release() { }

private:
    struct Switch {
        const char* type;
        const char* key; // in the local store
        bool on = true;
    };

    Switch* find(const std::string& type);
    bool isOn(const std::string& type) { return find(type)->on; }
    void loadMusic();
    void onMusic();

    OnlyOne<SoundManager> onlyOne { "SoundManager为单例，请使用静态方法getInstance获取实例引用" };
    std::vector<Switch> switches;
    Value soundState; // the player's record of them

    Ref<Music> music = make<Music>();
    bool soundReady = false;
    bool isPlaying = false;
    int nowPlayingBgmIndex = -1;
};

}
