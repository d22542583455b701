/*
 * Decodes sound files into 16-bit stereo samples and starts playing them. At its first call,
 * SoundSamples::pairs() passes each frame from a MediaStream to a PairWriter and keeps the result
 * for every Sound that shares it. Sound::play() turns milliseconds into an index and leaves the
 * rest to the Mixer. registerSounds() decodes nothing yet.
 */
#include "Sound.h"

#include "MediaStream.h"
#include "Mixer.h"
#include "runtime/core/Log.h"
#include "runtime/files/Files.h"

extern "C" {
#include <libswresample/swresample.h>
}

#include <filesystem>

namespace rt {

namespace {

// This is 44100 * 2 * 300 = 26460000 numbers. It is checked between frames, so the last frame may
// go a little beyond it.
constexpr std::size_t mostNumbers = std::size_t(SoundSamples::rate) * 2 * 300; // five minutes
// Of the samples per second in a file. Converting from a damaged one's 1 or billion takes half a minute and gigabytes.
constexpr int lowestRate = 1000, highestRate = 768000;

/** Converts the decoded frames of a sound file into the mixer's stereo samples. */
class PairWriter {
public:
    ~PairWriter()
    {
        swr_free(&converter);
        av_channel_layout_uninit(&layout);
    }

    /** A frame in another format than the first counts as damage. */
    void add(const AVFrame& frame)
    {
        // After a refusal by start() the converter is still null, so the next frame tries again
        // with its own format.
        if (!converter)
            start(frame);
        if (frame.format != format || frame.sample_rate != rate || frame.ch_layout.nb_channels != layout.nb_channels)
            return;
        write(const_cast<const std::uint8_t**>(frame.extended_data), frame.nb_samples);
    }

    std::vector<std::int16_t> finish()
    {
        // Null input brings out the samples that the resampler still holds back.
        if (converter)
            write(nullptr, 0);
        return std::move(pairs);
    }

    bool isFull() const { return pairs.size() >= mostNumbers; }

private:
    void start(const AVFrame& frame)
    {
        format = frame.format;
        rate = frame.sample_rate;
        av_channel_layout_uninit(&layout);
        av_channel_layout_default(&layout, frame.ch_layout.nb_channels);
        AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
        // Any failure leaves the converter null, and write() then adds nothing.
        if (rate < lowestRate || rate > highestRate
            || swr_alloc_set_opts2(&converter, &stereo, AV_SAMPLE_FMT_S16, SoundSamples::rate, &layout,
                   static_cast<AVSampleFormat>(format), rate, 0, nullptr)
                < 0
            || swr_init(converter) < 0)
            swr_free(&converter);
    }

    // Grows the vector by the most that may come out, converts into the new part and cuts off what
    // wasn't filled. With room for 1100 pairs and 1024 written, it grows by 2200 numbers and keeps
    // 2048. An error counts as 0 written.
    void write(const std::uint8_t** samples, int count)
    {
        const int room = converter ? swr_get_out_samples(converter, count) : 0;
        if (room <= 0)
            return;
        const auto before = pairs.size();
        pairs.resize(before + std::size_t(room) * 2);
        auto* target = reinterpret_cast<std::uint8_t*>(pairs.data() + before);
        const int written = swr_convert(converter, &target, room, samples, count);
        pairs.resize(before + std::size_t(std::max(written, 0)) * 2);
    }

    SwrContext* converter = nullptr;
    AVChannelLayout layout {};
    int format = -1;
    int rate = 0;
    std::vector<std::int16_t> pairs;
};

}

const std::vector<std::int16_t>& SoundSamples::pairs()
{
    // An empty result is kept as well, so a damaged file is decoded and logged only once.
    if (read)
        return *read;
    MediaStream stream(path, AVMEDIA_TYPE_AUDIO);
    const MediaOwned<AVFrame> frame(av_frame_alloc());
    PairWriter writer;
    while (!writer.isFull() && stream.next(*frame))
        writer.add(*frame);
    read = writer.finish();
    if (read->empty())
        logLine("no sound in " + path);
    return *read;
}

Ref<SoundChannel> Sound::play(double startMilliseconds, int loops, double volume, double pan) const
{
    // The clamp bounds the number before it is cast to an index. 1500 ms are 66150 pairs, which
    // start at index 132300.
    const double start = std::clamp(startMilliseconds, 0.0, 1e9) / 1000 * SoundSamples::rate;
    const auto channel = Mixer::getInstance().play(samples, static_cast<std::size_t>(start) * 2, loops);
    if (channel) {
        channel->setVolume(volume);
        channel->setPan(pan);
    }
    return channel;
}

void registerSounds(const std::string& folder)
{
    for (const auto& name : Files::list(Files::Folder::application, folder)) {
        const auto path = Files::resolve(Files::Folder::application, folder + '/' + name);
        const auto samples = make<SoundSamples>(path.value_or(""));
        // The lambda holds the samples, so all sounds made from one file share one decoding.
        app().classes.add(std::filesystem::path(name).stem().string(), [samples] { return make<Sound>(samples); });
    }
}

}
