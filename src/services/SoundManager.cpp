/*
 * Keeps the player's sound switches in step with the local store and asks them before playing
 * anything. Music passes through PlayBgm twice: the first call starts loading the chapter's file,
 * and the load handler calls it again to start playback. The constructor opens the store before it
 * reads the switches.
 */
#include "SoundManager.h"

#include "Cookie.h"
#include "NativeExtAPI.h"

#include "app/ConstInfo.h"
#include "module/fight/stateswitch/switchFight.h"
#include "runtime/files/Files.h"
#include "runtime/media/Sound.h"

namespace game {

namespace {

/** By chapter. */
constexpr const char* musicFiles[] { "res/sound/bgm.mp3", "res/sound/bgm1.mp3", "res/sound/bgm2.mp3" };
constexpr int musicLoops = 9999;

}

SoundManager::SoundManager()
    : switches {
        { SOUND_TYPE_YX, "soundyx" },
        { SOUND_TYPE_BMG, "soundbgm" },
        { SOUND_TYPE_FIGHT_YX, "soundfightyx" },
        { SOUND_TYPE_FIGHT_BMG, "soundfightbgm" },
        { SOUND_TYPE_HEAD, "soundhead" },
    }
{
    registerSounds("res/sound/effect");
    Cookie::getInstance().init();
    NativeExtAPI::getInstance().SoundApply();
    RefreshSoundState();
}

Ref<SoundChannel> SoundManager::PlaySound(const std::string& name, double volume, int loops, double startMilliseconds)
{
    NativeExtAPI::getInstance().SoundApply();
    if (name.empty() || !isOn(SOUND_TYPE_YX))
        return {};
    const auto sound = app().classes.get<Sound>(name);
    return sound ? sound->play(startMilliseconds, loops, volume) : nullptr;
}

void SoundManager::PlayBgm(bool on, double volume, int index)
{
    const int wanted = index < 0 ? ConstInfo::getInstance().nowChapter : index;
    // The index starts at -1, so the first call for chapter 0 counts as a change too.
    if (std::exchange(nowPlayingBgmIndex, wanted) != wanted) {
        music = make<Music>(); // this stops the old one
        soundReady = isPlaying = false;
    }
    NativeExtAPI::getInstance().SoundApply();
    on = on && isOn(SOUND_TYPE_BMG);
    // A repeated request ends here, so it neither restarts the music nor changes its volume.
    if (on == isPlaying)
        return;
    if (!on) {
        music->stop();
        isPlaying = false;
    } else if (!soundReady) {
        loadMusic();
    } else if (!switchFight::getInstance().isFightMovie) {
        // During a fight movie nothing starts and isPlaying stays false, so a later call can still
        // start the music.
        isPlaying = music->play(musicLoops, volume);
    }
}

void SoundManager::loadMusic()
{
    // A negative index becomes a huge unsigned number, so one comparison rejects it as well as 3
    // and above.
    const auto place = static_cast<std::size_t>(nowPlayingBgmIndex);
    if (place >= std::size(musicFiles))
        return;
    music->onLoad.add(handler(this, &SoundManager::onMusic));
    music->load(Files::place(Files::Folder::application) + '/' + musicFiles[place]);
}

void SoundManager::onMusic()
{
    soundReady = true;
    PlayBgm();
}

void SoundManager::RefreshSoundState()
{
    const auto root = Cookie::getInstance().rootCookie;
    if (!root)
        return;
    if (!root["soundState"].isRecord())
        root.set("soundState", record());
    soundState = root["soundState"];
    for (auto& own : switches) {
        // A missing key counts as on and is written back, so the record then holds all the
        // switches.
        own.on = !soundState.has(own.key) || soundState[own.key];
        soundState.set(own.key, own.on);
    }
    Cookie::getInstance().FlushCookie();
}

void SoundManager::SaveSoundState(const std::string& type, bool on)
{
    auto* own = find(type);
    if (!own || own->on == on)
        return;
    // Must precede PlayBgm, which reads this switch to decide whether music may play.
    own->on = on;
    if (soundState) {
        soundState.set(own->key, on);
        Cookie::getInstance().FlushCookie();
    }
    if (type == SOUND_TYPE_BMG)
        PlayBgm(on);
}

bool SoundManager::GetSoundState(const std::string& type)
{
    RefreshSoundState();
    const auto* own = find(type);
    return own && own->on;
}

// Null for a type outside the list, such as VIP_HIDE. isOn doesn't check for that, so pass it
// listed types only.
SoundManager::Switch* SoundManager::find(const std::string& type)
{
    const auto found
        = std::find_if(switches.begin(), switches.end(), [&](const auto& own) { return own.type == type; });
    return found == switches.end() ? nullptr : &*found;
}

}
