/*
 * Packs and unpacks whole strings with zlib or liblzma. Both libraries have streams with the same
 * field names, so runStream() drives either one, and progressOf() translates their results into a
 * common state. Packing has no size limit and treats failure as an exception; unpacking stops at a
 * limit and reports failure as an absent result.
 */
#include "Compression.h"

#include "Limits.h"
#include "runtime/core/Log.h"

#define ZLIB_CONST
#include <lzma.h>
#include <zlib.h>

#include <limits>

namespace rt {

namespace {

using Method = ByteArray::Compression;

constexpr std::size_t unlimited = std::numeric_limits<std::size_t>::max();
// A small input can expand enormously; this bounds the memory that its content may take.
constexpr std::size_t largestContent = 64 << 20;
constexpr std::uint64_t largestMemory = 128 << 20; // for the tables that LZMA data ask for

enum class Progress { goesOn, ended, failed };

/** Runs a stream of zlib or LZMA over all input. The output grows with what comes out. */
template <class Stream, class Step>
std::optional<std::string> runStream(Stream& stream, std::string_view input, std::size_t limit, Step step)
{
    stream.next_in = reinterpret_cast<const std::uint8_t*>(input.data());
    stream.avail_in = static_cast<decltype(stream.avail_in)>(input.size());
    std::string output;
    std::size_t size = 0;
    auto progress = Progress::goesOn;
    // Each round continues where the last one stopped, as the stream keeps its own place in the
    // input. Reaching the limit before the stream reports its end counts as failure, so content is
    // never returned cut off.
    while (progress == Progress::goesOn && size < limit) {
        // Starts a little above the input size and doubles when full: 100 bytes of input get 164
        // bytes of room, then 328.
        output.resize(std::min(limit, std::max(input.size() + 64, size * 2)));
        // Set anew in each round, since resize() may have moved the buffer.
        stream.next_out = reinterpret_cast<std::uint8_t*>(output.data()) + size;
        stream.avail_out = static_cast<decltype(stream.avail_out)>(output.size() - size);
        progress = step();
        size = output.size() - stream.avail_out;
    }
    output.resize(size);
    return progress == Progress::ended ? std::optional(std::move(output)) : std::nullopt;
}

Progress progressOf(int zlibResult)
{
    // Input that breaks off ends here as well: zlib returns Z_BUF_ERROR once it can make no more
    // progress, which counts as failed and stops the loop.
    return zlibResult == Z_STREAM_END ? Progress::ended : zlibResult == Z_OK ? Progress::goesOn : Progress::failed;
}

Progress progressOf(lzma_ret result)
{
    return result == LZMA_STREAM_END ? Progress::ended : result == LZMA_OK ? Progress::goesOn : Progress::failed;
}

/** A window below 0 stands for a stream without header and checksum. */
int windowOf(Method method) { return method == Method::deflate ? -MAX_WBITS : MAX_WBITS; }

std::string deflated(std::string_view content, Method method)
{
    constexpr int usualMemory = 8;
    z_stream stream {};
    deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, windowOf(method), usualMemory, Z_DEFAULT_STRATEGY);
    // Z_FINISH says that all input is present. It returns Z_OK while the output is too small, so
    // the loop only has to add room.
    auto bytes = runStream(stream, content, unlimited, [&] { return progressOf(deflate(&stream, Z_FINISH)); });
    deflateEnd(&stream);
    // Throws if packing failed; the stream has been released by then.
    return bytes.value();
}

std::optional<std::string> inflated(std::string_view bytes, Method method, std::size_t limit)
{
    z_stream stream {};
    inflateInit2(&stream, windowOf(method));
    auto content = runStream(stream, bytes, limit, [&] { return progressOf(inflate(&stream, Z_NO_FLUSH)); });
    inflateEnd(&stream);
    return content;
}

void start(lzma_ret result)
{
    // Takes any failed setup as a lack of memory, so that damaged data remain the sole reason for
    // an absent result from unpackedByLzma().
    if (result != LZMA_OK)
        throw std::bad_alloc();
}

std::string packedByLzma(std::string_view content)
{
    lzma_options_lzma options;
    lzma_lzma_preset(&options, LZMA_PRESET_DEFAULT);
    lzma_stream stream = LZMA_STREAM_INIT;
    // The "alone" format is the older .lzma file with its short header, not .xz; the decoder below
    // expects the same.
    start(lzma_alone_encoder(&stream, &options));
    auto bytes = runStream(stream, content, unlimited, [&] { return progressOf(lzma_code(&stream, LZMA_FINISH)); });
    lzma_end(&stream);
    return bytes.value();
}

std::optional<std::string> unpackedByLzma(std::string_view bytes, std::size_t limit)
{
    lzma_stream stream = LZMA_STREAM_INIT;
    // Data that need more memory than this make lzma_code() fail, so they count as damaged.
    start(lzma_alone_decoder(&stream, largestMemory));
    auto content = runStream(stream, bytes, limit, [&] { return progressOf(lzma_code(&stream, LZMA_RUN)); });
    lzma_end(&stream);
    return content;
}

}

std::string compressed(std::string_view content, Method method)
{
    return method == Method::lzma ? packedByLzma(content) : deflated(content, method);
}

std::optional<std::string> uncompressed(std::string_view bytes, Method method)
{
    // The bound also depends on the packed size, so a short input cannot claim the full 64 MiB
    // unless mostExpanded() allows it.
    const auto limit = std::min(largestContent, mostExpanded(bytes.size()));
    auto content = method == Method::lzma ? unpackedByLzma(bytes, limit) : inflated(bytes, method, limit);
    if (!content)
        logLine("compressed data is damaged");
    return content;
}

}
