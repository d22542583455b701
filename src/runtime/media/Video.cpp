/*
 * Plays a video by moving a position forward on each onFrame and drawing the latest picture that
 * is due. play() makes a Film and connects advance(); end() and close() drop the Film and
 * disconnect it, so advance() can rely on having one. The sound runs on its own in the mixer and
 * is started again at the film's position after a long gap.
 */
#include "Video.h"

#include "MediaStream.h"
#include "Sound.h"
#include "runtime/core/App.h"
#include "runtime/core/Log.h"
#include "runtime/display/Canvas.h"
#include "runtime/display/Picture.h"
#include "runtime/files/Files.h"

extern "C" {
#include <libswscale/swscale.h>
}

namespace rt {

namespace {

// A slow machine skips no more than this in one step; catching up further would only make it slower.
constexpr double longestStep = 250; // milliseconds

}

/** The film that plays, and its next picture. */
struct Video::Film {
    explicit Film(const std::string& path)
        : pictures(path, AVMEDIA_TYPE_VIDEO)
        , sound(make<Sound>(make<SoundSamples>(path)))
        , lastMoment(app().clock.now())
    {
        // Decodes the first picture ahead, so that hasNext tells whether there is anything to
        // show.
        goOn();
    }
    ~Film()
    {
        // The mixer holds its own reference to the channel and would play on without this.
        if (channel)
            channel->stop();
        sws_freeContext(scaler);
    }

    void goOn() { hasNext = pictures.next(*next); }

    void drawInto(Picture& picture)
    {
        const auto format = static_cast<AVPixelFormat>(due->format);
        // The scaler is reused while the sizes and the format stay the same, and replaced when
        // they change.
        scaler = sws_getCachedContext(scaler, due->width, due->height, format, picture.width, picture.height,
            AV_PIX_FMT_BGRA, SWS_BILINEAR, nullptr, nullptr, nullptr);
        if (!scaler)
            return;
        auto* target = reinterpret_cast<std::uint8_t*>(picture.pixels());
        const int rowSize = picture.width * 4;
        sws_scale(scaler, due->data, due->linesize, 0, due->height, &target, &rowSize);
    }

    MediaStream pictures;
    MediaOwned<AVFrame> next { av_frame_alloc() };
    MediaOwned<AVFrame> due { av_frame_alloc() };
    bool hasNext = false;
    SwsContext* scaler = nullptr;

    Ref<Sound> sound;
    Ref<SoundChannel> channel;

    double position = 0; // milliseconds
    double endsAt = 0;
    double lastMoment;
    bool isPaused = false;
};

Video::Video(double width, double height)
    : picture(make<Picture>(width, height, false))
{
    mouseEnabled = false;
}

// Defined here because the unique_ptr needs the complete Film to delete it.
Video::~Video() = default;

void Video::play(const std::string& address)
{
    close();
    const auto path = Files::resolveAddress(address);
    film = std::make_unique<Film>(path.value_or(""));
    if (film->hasNext)
        startSound();
    else
        logLine("no video in " + address);
    // Connected even when there is no picture: position and endsAt are then both 0, so the next
    // advance() fires onEnd, after play() has returned.
    app().onFrame.add(handler(this, &Video::advance));
}

void Video::startSound()
{
    if (film->channel)
        film->channel->stop();
    film->channel = film->sound->play(film->position);
}

void Video::setPaused(bool paused)
{
    if (!film)
        return;
    film->isPaused = paused;
    if (film->channel)
        film->channel->setPaused(paused);
}

void Video::close()
{
    film = nullptr;
    hasPicture = false;
    app().onFrame.remove(handler(this, &Video::advance));
}

void Video::advance()
{
    // The moment is updated during a pause too, so paused time isn't added on resuming.
    const double now = app().clock.now(), passed = now - std::exchange(film->lastMoment, now);
    if (film->isPaused)
        return;
    // A gap of 900 ms moves the pictures by only 250, while the sound has run on for 900; hence it
    // starts again at the new position.
    film->position += std::min(passed, longestStep);
    if (passed > longestStep)
        startSound();

    bool isNew = false;
    // With pictures at 0, 40, 80 and 120 ms and a position of 100, the loop stops with 80 in due
    // and 120 waiting in next. Only the one at 80 is drawn.
    while (film->hasNext && film->pictures.timeOf(*film->next) <= film->position) {
        std::swap(film->due, film->next);
        film->endsAt = film->pictures.timeOf(*film->due) + film->pictures.lengthOf(*film->due);
        film->goOn();
        isNew = true;
    }
    if (isNew) {
        film->drawInto(*picture);
        hasPicture = true;
    }
    // This must stay last, since end() destroys the film.
    if (!film->hasNext && film->position >= film->endsAt)
        end();
}

/** The last picture stays until the video is closed. */
void Video::end()
{
    // The film is gone before onEnd fires, so a handler can call play() for the next one.
    film = nullptr;
    app().onFrame.remove(handler(this, &Video::advance));
    onEnd();
}

Rectangle Video::bounds() const { return { 0, 0, double(picture->width), double(picture->height) }; }

void Video::paint(Canvas& canvas) const
{
    if (hasPicture)
        canvas.drawPicture(*picture);
}

void Video::signContent(Signature& signature) const { signature.add(hasPicture ? picture->version() : 0); }

}
