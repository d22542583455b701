/*
 * Opens a media file with FFmpeg, picks the best track of one kind and hands out its decoded
 * frames. The constructor sets the decoder last, so after an earlier failure next() reports the
 * end at once. next() pulls frames and lets feed() push packets whenever the decoder runs dry.
 * timeOf() and lengthOf() read the opened file, so they need a stream that isn't empty.
 */
#include "MediaStream.h"

namespace rt {

namespace {

// Playlist formats are left out: they could name any file or address.
constexpr const char* formats = "mov,matroska,avi,flv,asf,mpeg,mpegts,ogg,wav,mp3,aac,flac";
constexpr std::int64_t mostPixels = 4096 * 2304;
constexpr double usualLength = 40; // milliseconds, where the file gives no duration

// A time of 45000 in units of 1/90000 second gives 45000 * 1 * 1000 / 90000 = 500.
double toMilliseconds(std::int64_t time, AVRational unit) { return double(time) * unit.num * 1000 / unit.den; }

}

MediaStream::MediaStream(const std::string& path, AVMediaType kind)
    : packet(av_packet_alloc())
{
    av_log_set_level(AV_LOG_QUIET);
    AVDictionary* options = nullptr;
    av_dict_set(&options, "protocol_whitelist", "file", 0);
    av_dict_set(&options, "format_whitelist", formats, 0);
    AVFormatContext* opened = nullptr;
    // The prefix keeps a path with a colon in it from being taken for another protocol.
    const int failure = avformat_open_input(&opened, ("file:" + path).c_str(), nullptr, &options);
    av_dict_free(&options);
    if (failure)
        return;
    file.reset(opened);
    if (avformat_find_stream_info(opened, nullptr) < 0)
        return;
    const AVCodec* codec = nullptr;
    track = av_find_best_stream(opened, kind, -1, -1, &codec, 0);
    if (track < 0)
        return;
    MediaOwned<AVCodecContext> made(avcodec_alloc_context3(codec));
    made->max_pixels = mostPixels;
    if (avcodec_parameters_to_context(made.get(), opened->streams[track]->codecpar) >= 0
        && avcodec_open2(made.get(), codec, nullptr) >= 0)
        decoder = std::move(made);
}

bool MediaStream::next(AVFrame& frame)
{
    if (!decoder)
        return false;
    int result;
    while ((result = avcodec_receive_frame(decoder.get(), &frame)) == AVERROR(EAGAIN))
        feed();
    return result == 0;
}

/** Gives the decoder one more packet, or signals the end. */
void MediaStream::feed()
{
    // Packets of other tracks are dropped until one of ours has been sent.
    while (av_read_frame(file.get(), packet.get()) >= 0) {
        const bool isOurs = packet->stream_index == track;
        if (isOurs)
            avcodec_send_packet(decoder.get(), packet.get());
        av_packet_unref(packet.get());
        if (isOurs)
            return;
    }
    // The null packet makes the decoder hand out what it still holds and then report the end
    // instead of EAGAIN, which stops the loop in next().
    avcodec_send_packet(decoder.get(), nullptr);
}

double MediaStream::timeOf(const AVFrame& frame) const
{
    if (frame.best_effort_timestamp == AV_NOPTS_VALUE)
        return 0;
    // The file's start is in microseconds: 1400000 becomes 1400.
    const auto start = file->start_time == AV_NOPTS_VALUE ? 0 : file->start_time / (AV_TIME_BASE / 1000.0);
    return toMilliseconds(frame.best_effort_timestamp, file->streams[track]->time_base) - start;
}

double MediaStream::lengthOf(const AVFrame& frame) const
{
    const double length = toMilliseconds(frame.pkt_duration, file->streams[track]->time_base);
    return length > 0 && length < 1000 ? length : usualLength;
}

}
