#pragma once

#include "Value.h"
#include "runtime/core/Date.h"

namespace rt {

/** A date inside a Value. */
class DateObject final : public Object {
public:
    explicit DateObject(const Date& date)
        : date(date)
    {
    }

    const Date date;
};

/**
 * A byte buffer with a position for reading and writing. Reading past the end never throws: it gives 0, an empty text
 * or an absent value, marks the array as overrun and leaves nothing to read.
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
    /** A read asked for more than there was, or met a damaged value. */
    bool isOverrun() const { return overrun; }

    int readByte(); // -128 to 127
    int readUnsignedByte();
    int readShort();
    int readUnsignedShort();
    int readInt();
    std::uint32_t readUnsignedInt();
    double readFloat();
    double readDouble();
    /** A text preceded by its length in 16 bits. */
    std::string readUTF();
    /** So many bytes, or all that are left. */
    std::string readUTFBytes(std::size_t size) { return readBytes(size); }
    std::string readBytes(std::size_t size);
    std::string readBytes() { return readBytes(bytesAvailable()); }
    /**
     * Reads one value of the object-serialisation format, version 3. Byte arrays and dates come as objects, everything
     * else as plain data. Other objects come as records, unless `ClassTable::addStored` has named their class.
     */
    Value readObject();

    void writeByte(int value);
    void writeShort(int value);
    void writeInt(int value);
    void writeUnsignedInt(std::uint32_t value);
    void writeFloat(double value);
    void writeDouble(double value);
    void writeUTF(std::string_view text);
    void writeUTFBytes(std::string_view text) { writeBytes(text); }
    void writeBytes(std::string_view added);
    /** Throws when the value contains itself. */
    void writeObject(const Value& value);

    // Both work on the whole content and set the position to 0.
    void compress(Compression method = Compression::zlib);
    /** Damaged content stays as it is and gives false. */
    bool uncompress(Compression method = Compression::zlib);
    /** The method by its name in data: "zlib", "deflate" or "lzma". */
    bool uncompress(std::string_view method);

    void clear();

private:
    template <class Type> Type read();
    template <class Type> void write(Type value);
    void skipRest();

    bool overrun = false;
};

/** A deep copy. Objects become records, unless `ClassTable::addStored` has named their class. */
Value copy(const Value& value);

}
