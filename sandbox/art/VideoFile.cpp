/*
 * Encodes a film into an MP4 held in memory. A Track pairs an encoder with its stream in the file.
 * Both tracks must be set up and opened before the header is written, since the header describes
 * the streams. Pictures are then drawn, converted and encoded one at a time, the sound follows,
 * and the trailer completes the file. FFmpeg's failure codes become exceptions on the way.
 */
#include "VideoFile.h"

#include "runtime/display/Picture.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/channel_layout.h>
#include <libavutil/opt.h>
#include <libswscale/swscale.h>
}

#include <memory>

namespace sandbox {

namespace {

// One deleter for all these FFmpeg types, chosen by overload. Several of the free functions want
// the address of a pointer in order to null it; here that is just the parameter's own copy.
struct Closing {
    void operator()(AVFormatContext* file) const { avformat_free_context(file); }
    void operator()(AVCodecContext* encoder) const { avcodec_free_context(&encoder); }
    void operator()(AVFrame* frame) const { av_frame_free(&frame); }
    void operator()(AVPacket* packet) const { av_packet_free(&packet); }
    void operator()(SwsContext* scaler) const { sws_freeContext(scaler); }
};
template <class Type> using Owned = std::unique_ptr<Type, Closing>;

// FFmpeg reports failure as a negative number. Zero and positive results both mean success, so
// testing for nonzero would be wrong.
void check(int result)
{
    if (result < 0)
        throw rt::Error("the film can't be encoded");
}

/** Encodes a film's video or audio stream. */
class Track {
public:
    Track(AVFormatContext& file, AVCodecID codec)
        : file(file)
        , encoder(avcodec_alloc_context3(avcodec_find_encoder(codec)))
    {
        // Without a matching encoder the context can still be allocated, but it has no codec. Both
        // have to be tested.
        if (!encoder || !encoder->codec)
            throw rt::Error("nothing here encodes films");
        // MP4 keeps the codec's setup data in the file header, not in the packets. The encoder
        // must know this before it is opened.
        if (file.oformat->flags & AVFMT_GLOBALHEADER)
            encoder->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
        stream = avformat_new_stream(&file, nullptr);
    }

    AVCodecContext& settings() { return *encoder; }

    // Call this after all settings are made. The parameters are copied after opening because the
    // encoder fills in some of them, such as its setup data, while it opens.
    void open()
    {
        check(avcodec_open2(encoder.get(), nullptr, nullptr));
        check(avcodec_parameters_from_context(stream->codecpar, encoder.get()));
        stream->time_base = encoder->time_base;
    }

    /** A null frame flushes the encoder. */
    void write(const AVFrame* frame)
    {
        check(avcodec_send_frame(encoder.get(), frame));
        // One frame may yield no packet or several, so the encoder is drained until it has nothing
        // ready.
        while (avcodec_receive_packet(encoder.get(), packet.get()) == 0) {
            packet->stream_index = stream->index;
            // Writing the header may change the stream's time base. If it became 1/15360, time 30
            // at 1/30 would turn into 15360, still one second.
            av_packet_rescale_ts(packet.get(), encoder->time_base, stream->time_base);
            check(av_write_frame(&file, packet.get()));
            av_packet_unref(packet.get());
        }
    }

private:
    AVFormatContext& file;
    Owned<AVCodecContext> encoder;
    Owned<AVPacket> packet { av_packet_alloc() };
    AVStream* stream;
};

void preparePictures(Track& track, const Film& film)
{
    auto& settings = track.settings();
    settings.width = film.width;
    settings.height = film.height;
    // Colour is stored at half the resolution in both directions, which is why width and height
    // must be even.
    settings.pix_fmt = AV_PIX_FMT_YUV420P;
    settings.time_base = { 1, film.framesPerSecond };
    settings.thread_count = 1; // makes the output reproducible
    av_opt_set(settings.priv_data, "crf", "26", 0);
    track.open();
}

void writePictures(Track& track, const Film& film)
{
    const Owned<SwsContext> scaler(sws_getContext(film.width, film.height, AV_PIX_FMT_BGRA, film.width, film.height,
        AV_PIX_FMT_YUV420P, SWS_BILINEAR, nullptr, nullptr, nullptr));
    // The same picture serves all frames, so whatever draw leaves unpainted still shows the frame
    // before.
    const auto picture = rt::make<rt::Picture>(film.width, film.height, false);
    const Owned<AVFrame> frame(av_frame_alloc());
    frame->format = AV_PIX_FMT_YUV420P;
    frame->width = film.width;
    frame->height = film.height;
    check(av_frame_get_buffer(frame.get(), 0));
    for (int i = 0; i < film.frames; ++i) {
        film.draw(*picture, i);
        // The encoder may still hold a reference to the last frame's buffer. This gives the frame
        // a buffer of its own before it is overwritten.
        check(av_frame_make_writable(frame.get()));
        const auto* pixels = reinterpret_cast<const std::uint8_t*>(std::as_const(*picture).pixels());
        const int rowSize = film.width * 4;
        sws_scale(scaler.get(), &pixels, &rowSize, 0, film.height, frame->data, frame->linesize);
        frame->pts = i;
        track.write(frame.get());
    }
    track.write(nullptr);
}

void prepareSound(Track& track)
{
    auto& settings = track.settings();
    settings.sample_rate = Recording::rate;
    settings.sample_fmt = AV_SAMPLE_FMT_FLTP;
    settings.bit_rate = 96000;
    settings.time_base = { 1, Recording::rate };
    av_channel_layout_default(&settings.ch_layout, 2);
    track.open();
}

void writeSound(Track& track, const Recording& sound)
{
    // The encoder sets its frame size on opening, so the track must be open by now. With a size of
    // 1024, 2500 samples make three frames, the last holding 452 samples and 572 zeros. The left
    // channel decides the length.
    const int size = track.settings().frame_size;
    const Owned<AVFrame> frame(av_frame_alloc());
    frame->format = AV_SAMPLE_FMT_FLTP;
    frame->nb_samples = size;
    frame->sample_rate = Recording::rate;
    check(av_channel_layout_copy(&frame->ch_layout, &track.settings().ch_layout));
    check(av_frame_get_buffer(frame.get(), 0));
    for (std::size_t start = 0; start < sound.left.size(); start += size) {
        check(av_frame_make_writable(frame.get()));
        for (const int side : { 0, 1 }) {
            const auto& channel = side ? sound.right : sound.left;
            auto* samples = reinterpret_cast<float*>(frame->data[side]);
            for (int i = 0; i < size; ++i)
                samples[i] = start + i < channel.size() ? channel[start + i] : 0;
        }
        frame->pts = static_cast<std::int64_t>(start);
        track.write(frame.get());
    }
    track.write(nullptr);
}

}

std::string writeVideo(const Film& film)
{
    av_log_set_level(AV_LOG_ERROR);
    AVFormatContext* made = nullptr;
    check(avformat_alloc_output_context2(&made, nullptr, "mp4", nullptr));
    const Owned<AVFormatContext> file(made);
    Track pictures(*file, AV_CODEC_ID_H264);
    preparePictures(pictures, film);
    std::unique_ptr<Track> sound;
    if (!film.sound.left.empty()) {
        sound = std::make_unique<Track>(*file, AV_CODEC_ID_AAC);
        prepareSound(*sound);
    }

    // The file grows in memory. Both streams exist by now, as the header needs them.
    check(avio_open_dyn_buf(&file->pb));
    file->flags |= AVFMT_FLAG_BITEXACT;
    check(avformat_write_header(file.get(), nullptr));
    writePictures(pictures, film);
    if (sound)
        writeSound(*sound, film.sound);
    check(av_write_trailer(file.get()));
    std::uint8_t* bytes = nullptr;
    // Closing hands the buffer over to the caller, who must release it with av_free. The returned
    // string copies the bytes before the owner lets go of them.
    const int size = avio_close_dyn_buf(file->pb, &bytes);
    const std::unique_ptr<std::uint8_t, decltype(&av_free)> owner(bytes, av_free);
    return { reinterpret_cast<const char*>(bytes), static_cast<std::size_t>(size) };
}

}
