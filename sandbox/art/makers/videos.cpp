/*
 * Builds two short films and passes each through writeVideo before saving it. A film is a frame
 * size, rate, frame count, sound and a draw callback that paints one frame from its number, so
 * nothing is carried over between frames.
 */
#include "Composer.h"
#include "Output.h"
#include "VideoFile.h"
#include "Vista.h"
#include "makers.h"
#include "runtime/display/Picture.h"

#include <cmath>

namespace sandbox {

namespace {

using namespace rt;
using namespace rt::art;

constexpr int width = 960;
constexpr int height = 640;
constexpr int framesPerSecond = 15;

Ref<Picture> paintTitle(std::string_view title)
{
    const auto picture = make<Picture>(620, 190);
    Pen pen(*picture);
    inkWriting(pen, title, { 40, 20, 540, 150 });
    return picture;
}

/** A slow pan over a landscape that is wider than the screen, fading in and out. */
Film flight(const Daylight& daylight, int seed, int seconds, const Recording& sound, const Ref<Picture>& title = {})
{
    const auto land = paintVista(width * 1.5, height, daylight, seed);
    const int frames = seconds * framesPerSecond;
    // Captured by value, since the returned film keeps this callback after the locals of flight
    // are gone.
    const auto draw = [land, frames, title](Picture& picture, int frame) {
        const double way = double(frame) / frames, left = (width - land->width) * way;
        // With 150 frames, light climbs from 0 at frame 0 to 1 at frame 25, and falls again from
        // frame 125 to 0.04 at frame 149.
        const double light = std::min(1.0, 6 * std::min(way, 1 - way));
        picture.fill({ 0, 0, width, height }, 0);
        picture.draw(*land, { 1, 0, 0, 1, left, 0 }, { .colorTransform = ColorTransform { light, light, light } });
        if (title) {
            // With 150 frames, the title starts to show after frame 45, is full from 70 to 110 and
            // is gone by 135. The clamp cuts off the negative values outside that span.
            const double seen = std::clamp(6 * std::min(way - 0.3, 0.9 - way), 0.0, 1.0);
            picture.draw(*title, { 1, 0, 0, 1, (width - title->width) / 2.0, (height - title->height) / 4.0 },
                { .colorTransform = ColorTransform { 1, 1, 1, seen } });
        }
    };
    return { width, height, framesPerSecond, frames, draw, sound };
}

Recording fanfare(int seconds)
{
    using enum Instrument;
    return playInHall({ { drum, 0, 60, 1.2, 0.8 }, { gong, 0.4, 110, 5, 0.7 }, { horn, 1.2, 131, 1.6, 0.6 },
                          { horn, 2.8, 196, 2, 0.6 }, { flute, 3.4, 523, 1.6, 0.4 }, { flute, 5, 587, 1.2, 0.4 },
                          { flute, 6.2, 392, 2, 0.4 }, { drum, 7.6, 70, 1, 0.9 }, { gong, 7.7, 130, 2, 0.6 } },
        seconds);
}

}

void makeVideos(const Output& output)
{
    constexpr int seconds = 10;
    output.save("res/logo/video/sp.jpg", // a video, despite its extension
        writeVideo(flight(daylight::sunset, 5, seconds, fanfare(seconds))));
    output.save("res/chapterTwo/openMovie.flv",
        writeVideo(flight(daylight::morning, 11, seconds, fanfare(seconds), paintTitle("逐鹿中原"))));
}

}
