/*
 * Plays generated tones through the app's sound classes and measures what a Loudspeaker hears. The
 * fixture's sound writes a file, registers its folder and fetches the sound by the file's name,
 * the way a program gets its own. Channels returned by play are then changed, stopped or outlived,
 * and the last test reads damaged files directly as SoundSamples.
 */
#include "runtime/media/Sound.h"
#include "runtime/core/App.h"

#include "Mutation.h"
#include "Synthesizer.h"
#include "support/ApplicationFolder.h"
#include "support/Loudspeaker.h"
#include "support/Waiting.h"

#include <gtest/gtest.h>

#include <cmath>
#include <random>

using namespace rt;
using namespace std::string_literals;

namespace {

// Makes a sine wave with one sample for each step of the rate, so tone(0.05) holds a twentieth of
// the rate.
std::string tone(double seconds, int frequency = 440)
{
    sandbox::Recording recording;
    for (int i = 0; i < seconds * sandbox::Recording::rate; ++i)
        recording.left.push_back(static_cast<float>(std::sin(i * frequency * 2 * M_PI / sandbox::Recording::rate)));
    return sandbox::writeWave(recording);
}

class SoundTest : public testing::Test {
protected:
    Ref<Sound> sound(const std::string& content, const std::string& name = "tone")
    {
        folder.write("sounds/" + name + ".wav", content);
        registerSounds("sounds");
        return app.classes.get<Sound>(name);
    }

    game::ApplicationFolder folder;
    App app { 1 };
};

TEST_F(SoundTest, isHeardAsLoudAndFromWhereItIsWanted)
{
    const auto channel = sound(tone(3))->play(0, 1000, 0.5);
    ASSERT_TRUE(channel);
    game::Loudspeaker speaker;
    // The first listen after a change is thrown away, so the check does not depend on whether that
    // piece already shows it.
    speaker.listen();
    auto heard = speaker.listen();
    EXPECT_GT(heard.left, 8000);
    EXPECT_NEAR(heard.left, heard.right, 100);

    const int before = heard.left;
    channel->setVolume(0.25);
    speaker.listen();
    // Going from 0.5 to 0.25 halves the loudness: 10000 would become about 5000.
    EXPECT_NEAR(speaker.listen().left, before / 2, 500);

    channel->setPan(1);
    speaker.listen();
    heard = speaker.listen();
    EXPECT_EQ(heard.left, 0);
    EXPECT_GT(heard.right, 4000);

    channel->setPaused(true);
    speaker.listen();
    EXPECT_EQ(speaker.listen().right, 0);
    // A paused channel is silent but still counts as playing.
    EXPECT_TRUE(channel->isPlaying());
}

TEST_F(SoundTest, anEndedChannelNeverTouchesTheNextSound)
{
    const auto made = sound(tone(0.05));
    const auto ended = made->play();
    ASSERT_TRUE(ended);
    ASSERT_TRUE(game::comes([&] { return !ended->isPlaying(); }));

    const auto next = made->play(0, 1000);
    // The ended channel belongs to the same sound as the next one, yet its calls must not reach
    // it.
    ended->stop();
    ended->setPaused(true);
    EXPECT_TRUE(next->isPlaying());
    game::Loudspeaker().listen();
    EXPECT_TRUE(next->isPlaying()) << "it has loops left";
    next->stop();
    EXPECT_FALSE(next->isPlaying());
}

TEST_F(SoundTest, playsNothingWhereThereIsNothing)
{
    // The start is in milliseconds: 200 lies behind the end of a tone of 100.
    EXPECT_FALSE(sound(tone(0.1))->play(200)) << "begins behind the end";
    EXPECT_FALSE(sound("", "empty")->play());
    EXPECT_FALSE(sound("no sound at all", "text")->play());
    EXPECT_FALSE(app.classes.get<Sound>("unknown"));

    // Ten seconds are long enough that no tone ends during the loop and frees a place. The bound
    // of 1000 stops the loop should play never refuse.
    const auto one = sound(tone(10), "long");
    int heard = 0;
    while (heard < 1000 && one->play())
        ++heard;
    EXPECT_EQ(heard, 32) << "the mixer is full, and says so";
}

TEST_F(SoundTest, survivesDamagedFiles)
{
    std::mt19937 random(7);
    const auto good = tone(0.01);
    for (int i = 0; i < 300; ++i) {
        // Every third file is cut, possibly to nothing, and the check for empty below avoids a
        // remainder by zero.
        auto bytes = good.substr(0, i % 3 ? good.size() : random() % good.size());
        for (int changes = 0; changes < 4 && !bytes.empty(); ++changes)
            bytes[random() % std::min<std::size_t>(bytes.size(), 60)] = static_cast<char>(random());
        folder.write("damaged.wav", bytes);
        make<SoundSamples>(folder.path + "/damaged.wav")->pairs();
    }

    for (const auto rate : { "\x01\0\0\0"s, "\x01\xFD\x88\x44"s }) { // 1 and a billion samples per second
        // Offset 24 holds the sample rate. At one sample per second the short tone would last for
        // hours or close to it, so stretching it to the mixer's rate has to be limited.
        folder.write("damaged.wav", tone(0.1).replace(24, 4, rate));
        EXPECT_LT(secondsFor([&] { make<SoundSamples>(folder.path + "/damaged.wav")->pairs(); }), 1);
    }
}

}
