/*
 * Plays short made-up recordings through the sound manager and asks SDL_mixer whether music is
 * running. The switches are looked up in the cookie, where the manager stores them. The recordings
 * are written before a test first asks for the manager, and music that isn't loaded yet needs a
 * step of the app before it is heard.
 */
#include "services/SoundManager.h"

#include "Synthesizer.h"
#include "app/ConstInfo.h"
#include "module/fight/stateswitch/switchFight.h"
#include "runtime/files/File.h"
#include "runtime/media/Sound.h"
#include "services/Cookie.h"
#include "services/wupSound.h"
#include "support/ApplicationFolder.h"
#include "support/TemporaryFolders.h"

#include <SDL_mixer.h>
#include <gtest/gtest.h>

using namespace game;

namespace {

class SoundManagerTest : public testing::Test {
protected:
    SoundManagerTest()
    {
        application.write("res/cfg/edition.json", readFile("resources/cfg/edition.json"));
        // 44100 samples are one second at the common rate of 44.1 kHz.
        const sandbox::Recording second { std::vector<float>(44100, 0.5f), std::vector<float>(44100, 0.5f) };
        application.write("res/sound/effect/CSound_btnClick.wav", sandbox::writeWave(second));
        for (const auto* name : { "bgm", "bgm1" })
            application.write("res/sound/" + std::string(name) + ".mp3", sandbox::writeMp3(second));
    }

    // A method and not a member, so that the manager is first asked for after the constructor has
    // written the files.
    SoundManager& sounds() { return SoundManager::getInstance(); }
    Value stored() { return Cookie::getInstance().rootCookie["soundState"]; }
    // Asks the mixer itself, so a wrong belief of the manager about its music would show.
    bool hasMusic() { return Mix_PlayingMusic(); }

    ApplicationFolder application;
    TemporaryFolders folders;
    App app { 1 };
};

TEST_F(SoundManagerTest, remembersWhatThePlayerWantsToHear)
{
    // The first call creates the manager, which stores all five switches as on.
    sounds();
    for (const auto* key : { "soundyx", "soundbgm", "soundfightyx", "soundfightbgm", "soundhead" })
        EXPECT_TRUE(stored()[key].same(true)) << key;

    EXPECT_TRUE(sounds().PlaySound("CSound_btnClick"));
    EXPECT_FALSE(sounds().PlaySound(""));
    EXPECT_FALSE(sounds().PlaySound("CSound_unknown"));
    sounds().SaveSoundState("yx", false);
    EXPECT_FALSE(sounds().PlaySound("CSound_btnClick"));
    EXPECT_TRUE(stored()["soundyx"].same(false));
    EXPECT_FALSE(sounds().GetSoundState("yx"));
    EXPECT_TRUE(sounds().GetSoundState("fightyx"));

    // A name that isn't one of the five switches is not stored and reads as off.
    sounds().SaveSoundState("hideVIP", true);
    EXPECT_FALSE(sounds().GetSoundState("hideVIP"));
    EXPECT_EQ(stored().size(), 5u);
}

// Follows the music through loading, stopping, a duel and changes of chapter.
TEST_F(SoundManagerTest, playsTheMusicOfTheChapter)
{
    sounds().PlayBgm();
    sounds().PlayBgm();
    EXPECT_FALSE(hasMusic()) << "it loads first";
    app.step(10);
    EXPECT_TRUE(hasMusic());
    // -1 only asks for the volume. A fifth of 128 is 25.6, rounded to 26.
    EXPECT_EQ(Mix_VolumeMusic(-1), 26) << "a fifth of 128";

    sounds().PlayBgm(false);
    EXPECT_FALSE(hasMusic());
    switchFight::getInstance().isFightMovie = true;
    sounds().PlayBgm();
    EXPECT_FALSE(hasMusic()) << "a duel has music of its own";
    switchFight::getInstance().isFightMovie = false;
    // This music is loaded already, so it plays without another step.
    sounds().PlayBgm();
    EXPECT_TRUE(hasMusic());

    // Another chapter's music stops the old one at once and has to load before it is heard.
    ConstInfo::getInstance().nowChapter = 1;
    sounds().PlayBgm();
    EXPECT_FALSE(hasMusic());
    app.step(10);
    EXPECT_TRUE(hasMusic());

    ConstInfo::getInstance().nowChapter = 7; // a chapter without music
    sounds().PlayBgm();
    app.step(10);
    EXPECT_FALSE(hasMusic());
}

// Switching the music on starts it without a call of PlayBgm, after a step for loading; switching
// it off stops it at once.
TEST_F(SoundManagerTest, theMusicSwitchStopsAndStartsIt)
{
    sounds().SaveSoundState("bgm", false);
    sounds().PlayBgm();
    app.step(10);
    EXPECT_FALSE(hasMusic());
    sounds().SaveSoundState("bgm", true);
    app.step(10);
    EXPECT_TRUE(hasMusic());
    sounds().SaveSoundState("bgm", false);
    EXPECT_FALSE(hasMusic());
}

// Release() makes the library forget its instances. The old one stays alive through "first", so
// the new one can't have the same address by chance.
TEST_F(SoundManagerTest, theLibraryKeepsOneInstanceOfEach)
{
    registerSounds("res/sound/effect");
    const auto library = make<wupSound>();
    const auto first = library->getSound("CSound_btnClick");
    ASSERT_TRUE(first);
    EXPECT_EQ(library->getSound("CSound_btnClick"), first);
    library->Release();
    EXPECT_NE(library->getSound("CSound_btnClick"), first);
    EXPECT_FALSE(library->getSound("sou_unknown"));
}

}
