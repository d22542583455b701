/*
 * Plays a short film that is written on the fly and checks its colour, its pause and its end as
 * the app's clock is stepped. play() stores bytes in a file and starts them, color() draws the
 * video by itself and names what it sees, and onEnd() counts the ends. Content that is no video or
 * is damaged takes the same path.
 */
#include "runtime/media/Video.h"
#include "runtime/core/App.h"
#include "runtime/display/Picture.h"

#include "VideoFile.h"
#include "support/ApplicationFolder.h"

#include <gtest/gtest.h>

#include <random>

using namespace rt;

namespace {

/** Red for its first half, blue for its second, one second in all. */
const std::string& film()
{
    // Written once and kept for all tests. Frames 0 to 4 are red, 5 to 9 blue, so the colour
    // changes at 500 ms.
    static const std::string content = sandbox::writeVideo({ .width = 64,
        .height = 48,
        .framesPerSecond = 10,
        .frames = 10,
        .draw =
            [](Picture& picture, int frame) {
                picture.fill({ 0, 0, 64, 48 }, frame < 5 ? 0xFF0000 : 0x0000FF);
            },
        .sound = { std::vector<float>(44100, 0.5f), std::vector<float>(44100, 0.5f) } });
    return content;
}

class VideoTest : public testing::Test, public Object {
public:
    void onEnd() { ++ends; }

protected:
    VideoTest()
    {
        video->onEnd.add(handler(this, &VideoTest::onEnd));
        app.stage->add(video);
    }

    void play(const std::string& content)
    {
        folder.write("film.jpg", content);
        video->play("film.jpg");
    }

    std::string color() const
    {
        // The last corner is read, which the 64 by 48 film reaches only when enlarged to cover the
        // 200 by 100. The limit of 200 leaves room for losses in the coding.
        const auto picture = make<Picture>(200, 100);
        picture->draw(*video);
        const auto pixel = picture->pixel(199, 99);
        return pixel == 0 ? "none" : (pixel >> 16 & 255) > 200 ? "red" : (pixel & 255) > 200 ? "blue" : "other";
    }

    game::ApplicationFolder folder;
    App app { 1 };
    Ref<Video> video = make<Video>(200, 100);
    int ends = 0;
};

TEST_F(VideoTest, showsAFilmInItsTime)
{
    play(film());
    EXPECT_EQ(color(), "none");
    app.step(300);
    EXPECT_EQ(color(), "red");
    video->setPaused(true);
    app.step(5000);
    EXPECT_EQ(color(), "red");
    video->setPaused(false);
    // 300 + 400 ms is 700, in the blue half; the 5000 ms of the pause don't count.
    app.step(400);
    EXPECT_EQ(color(), "blue");
    EXPECT_EQ(ends, 0);
    app.step(500);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(video->isPlaying());
    EXPECT_EQ(color(), "blue");
    video->close();
    EXPECT_EQ(color(), "none");
}

TEST_F(VideoTest, endsAtOnceWhatIsNoVideo)
{
    for (const auto* content : { "", "no video", "#EXTM3U\n#EXTINF:1,\nfilm.jpg\n" }) {
        play(content);
        // The end is told in a later step, not from within play().
        EXPECT_EQ(std::exchange(ends, 0), 0);
        app.step(100);
        EXPECT_EQ(std::exchange(ends, 0), 1) << content;
    }
    video->play("missing.mp4");
    app.step(100);
    EXPECT_EQ(ends, 1);
}

TEST_F(VideoTest, survivesDamagedFilms)
{
    std::mt19937 random(3);
    for (int i = 0; i < 60; ++i) {
        auto bytes = film();
        for (int changes = 0; changes < 12; ++changes)
            bytes[random() % bytes.size()] = static_cast<char>(random());
        // Every fourth film, from the first on, is cut at a random length besides.
        play(i % 4 ? bytes : bytes.substr(0, random() % bytes.size()));
        app.step(1500);
    }
}

}
