/*
 * Checks how the engine plays effect sounds and background music from files that the fixture
 * writes itself. Effects come back as channels with their own volume, while music is observed
 * through SDL_mixer, which has a single music stream. Music is loaded over the following frames on
 * its first use, so a stop may come before the start.
 */
#include "EngineTest.h"

#include "Synthesizer.h"
#include "runtime/media/Sound.h"

#include <SDL_mixer.h>

namespace game {
namespace {

class EngineSoundsTest : public EngineTest {
protected:
    EngineSoundsTest()
    {
        const sandbox::Recording second { std::vector<float>(44100, 0.5f), std::vector<float>(44100, 0.5f) };
        application.write("res/sound/effect/sou_skill0_1.wav", sandbox::writeWave(second));
        application.write("res/sound/fight.mp3", sandbox::writeMp3(second));
        registerSounds("res/sound/effect");
    }
};

TEST_F(EngineSoundsTest, playsEffectsAsLoudAsAsked)
{
    const auto sound = engine.getSoundRes("sou_skill0_1");
    ASSERT_TRUE(sound);
    // The same object comes back for a repeated name.
    EXPECT_EQ(engine.getSoundRes("sou_skill0_1"), sound);
    EXPECT_EQ(engine.playSound(sound, 0.5)->volume(), 0.5);
    EXPECT_EQ(engine.playSoundCName("sou_skill0_1")->volume(), 1);
    EXPECT_FALSE(engine.playSound(nullptr));
    EXPECT_FALSE(engine.playSoundCName("sou_unknown"));

    engine.setSoundState(false);
    EXPECT_FALSE(engine.playSound(sound));
    EXPECT_FALSE(engine.playSoundCName("sou_skill0_1"));
}

TEST_F(EngineSoundsTest, playsMusicAsSoonAsItIsLoaded)
{
    engine.playBgm("fight", 0.5);
    engine.stopPlayBgm("fight");
    app.step(10);
    EXPECT_FALSE(Mix_PlayingMusic()) << "it was stopped before it had begun";
    engine.playBgm("fight", 0.5);
    // The file was loaded during the step above, so this time the music starts within the call.
    EXPECT_TRUE(Mix_PlayingMusic());
    // Passing -1 asks for the volume without changing it. SDL_mixer counts to 128, so 0.5 gives
    // 64.
    EXPECT_EQ(Mix_VolumeMusic(-1), 64);

    // Switching music off doesn't end what is playing. It only keeps later calls from starting
    // any, as the last playBgm() of this part shows.
    engine.setBgmState(false);
    EXPECT_TRUE(Mix_PlayingMusic());
    engine.stopPlayBgm("fight");
    engine.stopPlayBgm("unknown");
    EXPECT_FALSE(Mix_PlayingMusic());
    engine.playBgm("fight");
    EXPECT_FALSE(Mix_PlayingMusic());

    engine.setBgmState();
    engine.playBgm("../fight");
    engine.playBgm("fight");
    // Releasing the engine has to end the music too, since the stream belongs to the mixer and
    // would otherwise play on.
    engine.Release();
    EXPECT_FALSE(Mix_PlayingMusic());
}

}
}
