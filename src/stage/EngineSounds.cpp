/*
 * Plays the engine's one-shot sounds and its background music, each kind behind its own on/off
 * switch. Sounds are fetched by name from the class pools and cached until releaseSounds hands
 * them back. Music is kept as one EngineMusic per name, which loads its file on first use and
 * starts when loading ends. Stopping works in either state, because a stopped piece is marked as
 * unwanted before its load completes.
 */
#include "EngineSounds.h"

#include "ObjectPool.h"

#include "runtime/files/Files.h"
#include "runtime/media/Music.h"

namespace game {

namespace {

/** Empty if the path would leave the game's folder. */
std::string getBgmURL(const std::string& name)
{
    return Files::resolve(Files::Folder::application, "res/sound/" + name + ".mp3").value_or("");
}

}

/** One piece of music. It starts as soon as it is loaded, unless it has been stopped by then. */
class EngineMusic final : public Object {
public:
    explicit EngineMusic(std::string path)
        : path(std::move(path))
    {
        music->onLoad.add(handler(this, &EngineMusic::onLoaded));
    }

    void play(double volume)
    {
        // The volume is stored because start may run much later, from onLoaded.
        this->volume = volume;
        isWanted = true;
        if (isLoaded)
            start();
        else
            music->load(path);
    }
    void stop()
    {
        // Clearing the flag matters while the file is still loading: onLoaded then records the
        // load but doesn't start the music.
        isWanted = false;
        music->stop();
    }

private:
    void onLoaded()
    {
        isLoaded = true;
        if (isWanted)
            start();
    }
    void start() { music->play(10000, volume); }

    const std::string path;
    const Ref<Music> music = make<Music>();
    double volume = 1;
    bool isWanted = false;
    bool isLoaded = false;
};

EngineSounds::EngineSounds() = default;

EngineSounds::~EngineSounds() = default;

Ref<SoundChannel> EngineSounds::playSound(const Ref<Sound>& sound, double volume) const
{
    return soundState && sound ? sound->play(0, 1, volume) : nullptr;
}

Ref<SoundChannel> EngineSounds::playSoundCName(const std::string& name, double volume)
{
    return soundState ? playSound(getSoundRes(name), volume) : nullptr;
}

Ref<Sound> EngineSounds::getSoundRes(const std::string& name)
{
    if (const auto known = soundResObj.find(name); known != soundResObj.end())
        return known->second;
    // A failed lookup isn't cached, so the next request for the same name searches the pools
    // again.
    const auto sound = ObjectPool::GetClassObj<Sound>(name);
    if (sound)
        soundResObj[name] = sound;
    return sound;
}

void EngineSounds::playBgm(const std::string& name, double volume)
{
    // A request made while music is off is dropped, not remembered; switching music on later
    // doesn't start it.
    if (!bgmState)
        return;
    auto& music = bgmResObj[name];
    if (!music)
        music = make<EngineMusic>(getBgmURL(name));
    music->play(volume);
}

void EngineSounds::stopPlayBgm(const std::string& name)
{
    if (const auto music = bgmResObj.find(name); music != bgmResObj.end())
        music->second->stop();
}

void EngineSounds::releaseSounds()
{
    // Each map is emptied before its entries are handled, so a later request builds a fresh entry
    // instead of finding a released one.
    for (const auto& [name, sound] : std::exchange(soundResObj, {}))
        ObjectPool::ReturnObject(sound);
    for (const auto& [name, music] : std::exchange(bgmResObj, {}))
        music->stop();
}

}
