#pragma once

#include <memory>
#include <string>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace rt {

struct MediaCloser {
    void operator()(AVFormatContext* file) const { avformat_close_input(&file); }
    void operator()(AVCodecContext* decoder) const { avcodec_free_context(&decoder); }
    void operator()(AVFrame* frame) const { av_frame_free(&frame); }
    void operator()(AVPacket* packet) const { av_packet_free(&packet); }
};
template <class Type> using MediaOwned = std::unique_ptr<Type, MediaCloser>;

/** One track of a media file, whose format is recognised by its content. Damaged frames are skipped. */
class MediaStream final {
public:
    /** Is empty when the file can't be read or has no track of this kind. */
    MediaStream(const std::string& path, AVMediaType kind);

    explicit operator bool() const { return decoder != nullptr; }
    /** Decodes the next frame; false at the end. */
    bool next(AVFrame& frame);
    /** Milliseconds from the beginning of the file. */
    double timeOf(const AVFrame& frame) const;
    /** How long a frame lasts. */
    double lengthOf(const AVFrame& frame) const;

private:
    void feed();

    MediaOwned<AVFormatContext> file;
    MediaOwned<AVCodecContext> decoder;
    MediaOwned<AVPacket> packet;
    int track = -1;
};

}
