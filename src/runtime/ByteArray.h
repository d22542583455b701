#pragma once

#include "Value.h"

namespace rt {

/**
 * Bytes that are read and written from a place that moves on.
 * Reading beyond the end gives 0 or an empty text and marks the array as overrun; it never throws.
 */
class ByteArray final : public Object {
public:
    enum class Endian { big, little };
    enum class Compression { zlib, deflate, lzma };

    explicit ByteArray(std::string bytes = {})
        : bytes(std::move(bytes))
    {
    }

    std::string bytes;
    std::size_t position = 0;
    Endian endian = Endian::big;

    std::size_t length() const { return bytes.size(); }
    std::size_t bytesAvailable() const { return position < bytes.size() ? bytes.size() - position : 0; }
    /** A read asked for more than there was. */
    bool isOverrun() const { return overrun; }

    bool readBoolean() { return readByte() != 0; }
    int readByte(); // -128 to 127
    int readUnsignedByte();
    int readShort();
    int readUnsignedShort();
    int readInt();
    std::uint32_t readUnsignedInt();
    double readFloat();
    double readDouble();
    /** A text behind its length in 16 bits. */
    std::string readUTF();
    /** So many bytes, or all that are left. */
    std::string readUTFBytes(std::size_t size) { return readBytes(size); }
    std::string readBytes(std::size_t size);
    std::string readBytes() { return readBytes(bytesAvailable()); }
    /** One value of the object-serialisation format; absent when the bytes hold none. */
    Value readObject();

    void writeBoolean(bool value) { writeByte(value); }
    void writeByte(int value);
    void writeShort(int value);
    void writeInt(int value);
    void writeUnsignedInt(std::uint32_t value);
    void writeFloat(double value);
    void writeDouble(double value);
    void writeUTF(std::string_view text);
    void writeUTFBytes(std::string_view text) { writeBytes(text); }
    void writeBytes(std::string_view added);
    void writeObject(const Value& value);

    /** Both work on the whole content and set the place to 0. Damaged content stays as it is and gives false. */
    bool compress(Compression method = Compression::zlib);
    bool uncompress(Compression method = Compression::zlib);

    void clear();

private:
    bool overrun = false;
};

}
