/*
 * Encodes a recording as a WAVE file, written byte by byte, or as an MP3 through libavcodec. The
 * MP3 path opens the encoder, feeds it frames of fixed size, collects packets after each and
 * finally drains it. Failures of the checked calls become an `Error`, and the owning pointers free
 * the encoder's objects on that way out too.
 */
#include "Synthesizer.h"
#include "runtime/core/Error.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavutil/channel_layout.h>
}

#include <cmath>
#include <memory>

namespace sandbox {

namespace {

// Appends the lowest bytes of the number, least significant first, as RIFF wants them: 44100 in 4
// bytes becomes 44 AC 00 00.
void append(std::string& bytes, std::uint32_t number, int count)
{
    for (int i = 0; i < count; ++i)
        bytes += static_cast<char>(number >> 8 * i & 255);
}

// The library's functions take the address of a pointer and null it; here that is just the
// parameter's copy.
struct Closing {
    void operator()(AVCodecContext* encoder) const { avcodec_free_context(&encoder); }
    void operator()(AVFrame* frame) const { av_frame_free(&frame); }
    void operator()(AVPacket* packet) const { av_packet_free(&packet); }
};
template <class Type> using Owned = std::unique_ptr<Type, Closing>;

void check(int result)
{
    if (result < 0)
        throw rt::Error("the sound can't be encoded");
}

}

std::string writeWave(const Recording& recording)
{
    const int channels = recording.right.empty() ? 1 : 2;
    // Two bytes per sample and channel.
    const auto size = static_cast<std::uint32_t>(recording.left.size() * 2 * channels);
    std::string bytes = "RIFF";
    // The 36 bytes are "WAVE" (4), the format chunk (8 + 16) and the data chunk's header (8).
    append(bytes, size + 36, 4);
    bytes += "WAVEfmt ";
    append(bytes, 16, 4);
    append(bytes, 1, 2); // format: PCM
    append(bytes, channels, 2);
    append(bytes, Recording::rate, 4);
    append(bytes, Recording::rate * 2 * channels, 4);
    append(bytes, 2 * channels, 2);
    append(bytes, 16, 2);
    bytes += "data";
    append(bytes, size, 4);
    // Samples of the two channels alternate, so a right channel must be as long as the left. -0.5
    // becomes -16384, whose low bytes are 00 C0.
    for (std::size_t i = 0; i < recording.left.size(); ++i)
        for (const auto* channel : { &recording.left, &recording.right })
            if (!channel->empty())
                append(bytes, static_cast<std::uint32_t>(std::lround((*channel)[i] * 32767)), 2);
    return bytes;
}

std::string writeMp3(const Recording& recording)
{
    const auto* codec = avcodec_find_encoder(AV_CODEC_ID_MP3);
    if (!codec)
        throw rt::Error("nothing here encodes MP3");
    const Owned<AVCodecContext> encoder(avcodec_alloc_context3(codec));
    encoder->sample_rate = Recording::rate;
    encoder->sample_fmt = AV_SAMPLE_FMT_FLTP;
    encoder->bit_rate = 112000;
    av_channel_layout_default(&encoder->ch_layout, 2);
    check(avcodec_open2(encoder.get(), codec, nullptr));

    const Owned<AVFrame> frame(av_frame_alloc());
    frame->format = encoder->sample_fmt;
    // The encoder knows its frame size only once it is open, so the frame is set up after that.
    frame->nb_samples = encoder->frame_size;
    check(av_channel_layout_copy(&frame->ch_layout, &encoder->ch_layout));
    check(av_frame_get_buffer(frame.get(), 0));
    const Owned<AVPacket> packet(av_packet_alloc());

    std::string bytes;
    const auto collect = [&] {
        // A result other than 0 ends the loop: the encoder wants more input or, after draining,
        // has no more.
        while (avcodec_receive_packet(encoder.get(), packet.get()) == 0) {
            bytes.append(reinterpret_cast<const char*>(packet->data), packet->size);
            av_packet_unref(packet.get());
        }
    };
    for (std::size_t start = 0; start < recording.left.size(); start += encoder->frame_size) {
        // The encoder may still refer to the buffer of the previous frame.
        check(av_frame_make_writable(frame.get()));
        for (const int side : { 0, 1 }) {
            const auto& channel = side ? recording.right : recording.left;
            // The sample format is planar, so each side has its own array. What lies past a
            // channel's end is filled with silence, which completes the last frame.
            auto* samples = reinterpret_cast<float*>(frame->data[side]);
            for (int i = 0; i < encoder->frame_size; ++i)
                samples[i] = start + i < channel.size() ? channel[start + i] : 0;
        }
        check(avcodec_send_frame(encoder.get(), frame.get()));
        collect();
    }
    // A null frame tells the encoder that the input is over, so that it releases what it still
    // holds back.
    check(avcodec_send_frame(encoder.get(), nullptr));
    collect();
    return bytes;
}

}
