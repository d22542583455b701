/*
 * Moves numbers and texts in and out of a byte string at a shared position. Numbers pass through
 * read() and write(), which reverse the bytes for big-endian data, and writing ends in
 * writeBytes(). A read that asks for too much goes through skipRest(), so that later reads find
 * nothing either. Compression replaces the whole content and rewinds.
 */
#include "ByteArray.h"

#include "Compression.h"

#include <algorithm>

namespace rt {

// read() and write() reverse bytes only for big-endian data, which is right only on a
// little-endian machine.
static_assert(std::endian::native == std::endian::little);

void ByteArray::skipRest()
{
    // Moving to the end makes later reads of numbers fail too, rather than pick up bytes from the
    // middle of a value. The mark stays until clear().
    position = bytes.size();
    overrun = true;
}

template <class Type> Type ByteArray::read()
{
    std::array<char, sizeof(Type)> raw {};
    if (bytesAvailable() < raw.size()) {
        skipRest();
        return {};
    }
    std::copy_n(bytes.begin() + static_cast<std::ptrdiff_t>(position), raw.size(), raw.begin());
    position += raw.size();
    // The bytes 01 02 become 02 01 here, which the machine reads as 0x0102, 258.
    if (endian == Endian::big)
        std::ranges::reverse(raw);
    return std::bit_cast<Type>(raw);
}

template <class Type> void ByteArray::write(Type value)
{
    auto raw = std::bit_cast<std::array<char, sizeof(Type)>>(value);
    if (endian == Endian::big)
        std::ranges::reverse(raw);
    writeBytes({ raw.data(), raw.size() });
}

int ByteArray::readByte() { return read<std::int8_t>(); }
int ByteArray::readUnsignedByte() { return read<std::uint8_t>(); }
int ByteArray::readShort() { return read<std::int16_t>(); }
int ByteArray::readUnsignedShort() { return read<std::uint16_t>(); }
int ByteArray::readInt() { return read<std::int32_t>(); }
std::uint32_t ByteArray::readUnsignedInt() { return read<std::uint32_t>(); }
double ByteArray::readFloat() { return read<float>(); }
double ByteArray::readDouble() { return read<double>(); }

std::string ByteArray::readUTF()
{
    // If the length itself is cut off, it reads as 0 and the text is empty.
    const auto size = readUnsignedShort();
    return readUTFBytes(static_cast<std::size_t>(size));
}

std::string ByteArray::readBytes(std::size_t size)
{
    // The position is public and may lie past the end, where substr() would throw.
    const auto start = std::min(position, bytes.size());
    if (size > bytesAvailable())
        skipRest();
    else
        position += size;
    return bytes.substr(start, position - start);
}

// The cast keeps the low 8 bits, so 200 and -56 write the same byte; the reader chooses the sign.
void ByteArray::writeByte(int value) { write(static_cast<std::int8_t>(value)); }
void ByteArray::writeShort(int value) { write(static_cast<std::int16_t>(value)); }
void ByteArray::writeInt(int value) { write(value); }
void ByteArray::writeUnsignedInt(std::uint32_t value) { write(value); }
void ByteArray::writeFloat(double value) { write(static_cast<float>(value)); }
void ByteArray::writeDouble(double value) { write(value); }

void ByteArray::writeUTF(std::string_view text)
{
    // Checked before anything is written, so a failure leaves the array unchanged.
    if (text.size() > 0xFFFF)
        throw Error("a text is too long for a length of 16 bits");
    writeShort(static_cast<int>(text.size()));
    writeUTFBytes(text);
}

void ByteArray::writeBytes(std::string_view added)
{
    // A position past the end fills the gap with zero bytes.
    if (position > bytes.size())
        bytes.resize(position);
    // Overwrites what is there and grows only by the excess: two bytes written at position 3 of 4
    // give a length of 5.
    bytes.replace(position, added.size(), added);
    position += added.size();
}

void ByteArray::compress(Compression method)
{
    bytes = compressed(bytes, method);
    position = 0;
}

bool ByteArray::uncompress(Compression method)
{
    auto content = uncompressed(bytes, method);
    // Rewinds even when the content is damaged and stays.
    position = 0;
    if (content)
        bytes = std::move(*content);
    return content.has_value();
}

bool ByteArray::uncompress(std::string_view method)
{
    constexpr std::pair<std::string_view, Compression> methods[] {
        { "zlib", Compression::zlib },
        { "deflate", Compression::deflate },
        { "lzma", Compression::lzma },
    };
    const auto* found = std::ranges::find(methods, method, &std::pair<std::string_view, Compression>::first);
    // An unknown name gives false and leaves the position as it was.
    return found != std::end(methods) && uncompress(found->second);
}

void ByteArray::clear()
{
    bytes = {};
    position = 0;
    overrun = false;
}

}
