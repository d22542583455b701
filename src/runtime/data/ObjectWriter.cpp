/*
 * Serialises a tree of values into the bytes that ObjectReader parses, and copies a value by
 * writing it and reading it back. Lists, records and objects pass through writeShared, which
 * numbers them in the order in which they begin, as the reader does when it fills its table. Texts
 * and shapes have numberings of their own. In all three, a number must be used up exactly when the
 * reader adds an entry, or later back references point to the wrong one. Errors are thrown before
 * the ByteArray receives any bytes.
 */
#include "ByteArray.h"
#include "Elements.h"
#include "ObjectFormat.h"
#include "ValueNumbering.h"
#include "runtime/core/App.h"
#include "runtime/core/PropertyTable.h"

namespace rt {

namespace {

using namespace ObjectFormat;

/** Writes values. A repeated text, object or class is written as a back reference. */
class ObjectWriter {
public:
    Elements<char> bytes;

    void write(const Value& value)
    {
        switch (value.kind()) {
        case Value::Kind::null:
            return writeByte(null);
        case Value::Kind::boolean:
            return writeByte(value ? trueValue : falseValue);
        case Value::Kind::number:
            return writeReal(value.toNumber(std::numeric_limits<double>::quiet_NaN()));
        case Value::Kind::text:
            writeByte(text);
            return writeText(value);
        case Value::Kind::list:
            return writeShared(array, value, [&] { writeList(value); });
        case Value::Kind::record:
            return writeShared(object, value, [&] { writeRecord(value); });
        case Value::Kind::object:
            return writeObject(value);
        default:
            return writeByte(undefined);
        }
    }

private:
    void writeByte(std::uint32_t byte) { bytes.push(static_cast<char>(byte)); }

    void writeWide(double value)
    {
        auto raw = std::bit_cast<std::array<char, sizeof(value)>>(value);
        std::ranges::reverse(raw);
        bytes.add(raw.data(), raw.size());
    }

    void writeNumber(std::uint32_t number)
    {
        // Each byte holds seven bits, highest first, and its top bit says that more follow; a
        // fourth byte holds eight. 300 becomes 0x82 0x2C: 300 >> 7 is 2, plus the top bit, and 300
        // & 0x7F is 44. Only 29 bits fit.
        if (number >= 1 << 21) {
            writeByte(number >> 22 | 0x80);
            writeByte(number >> 15 | 0x80);
            writeByte(number >> 8 | 0x80);
            return writeByte(number);
        }
        if (number >= 1 << 14)
            writeByte(number >> 14 | 0x80);
        if (number >= 1 << 7)
            writeByte(number >> 7 | 0x80);
        writeByte(number & 0x7F);
    }

    void writeReal(double number)
    {
        constexpr int limit = 1 << 28;
        // The range is checked before the cast, which is undefined for numbers that an int can't
        // hold. Not-a-number fails the check, becomes 0 here and then differs from it below, so it
        // is written as a real.
        const int whole = number >= -limit && number < limit ? static_cast<int>(number) : 0;
        // Minus zero equals 0 but would lose its sign as an integer.
        if (whole == number && !(whole == 0 && std::signbit(number))) {
            writeByte(integer);
            // The mask keeps the 29 bits of two's complement, so -1 is written as 0x1FFFFFFF; the
            // reader extends the sign again.
            return writeNumber(static_cast<std::uint32_t>(whole) & 0x1FFFFFFF);
        }
        writeByte(real);
        writeWide(number);
    }

    void writeSized(std::string_view content)
    {
        // The lowest of the 29 bits says that the content follows, which leaves 28 for the size.
        if (content.size() >= 1 << 28)
            throw Error("a text or byte array is too long to be serialised");
        writeNumber(static_cast<std::uint32_t>(content.size()) << 1 | 1);
        bytes.add(content.data(), content.size());
    }

    void writeText(const Value& value)
    {
        const auto text = value.text();
        // The empty text gets no number, because the reader doesn't add it to its table either.
        if (!text.empty())
            if (const auto [number, isNew] = texts.add(value); !isNew)
                return writeNumber(number << 1);
        writeSized(text);
    }

    void writeShared(Marker marker, const Value& value, auto writeContent)
    {
        writeByte(marker);
        // A value with a single holder can't turn up again, so the look-up is skipped. It still
        // uses up a number, as the reader adds it to its table.
        if (!value.isShared()) {
            ++objectCount;
            return writeLevel(writeContent);
        }
        // The place counts shared values only, and sharedNumbers turns it into the number among
        // all objects: after two unshared lists, the first shared one has place 0 and number 2.
        const auto [place, isNew] = shared.add(value);
        if (!isNew)
            return writeEarlier(sharedNumbers[place]);
        const auto number = objectCount++;
        // Stays in place while the content is written, so that meeting the same value inside
        // itself is noticed in writeEarlier.
        sharedNumbers.push_back(unfinished);
        writeLevel(writeContent);
        sharedNumbers[place] = number;
    }

    void writeEarlier(std::uint32_t number)
    {
        if (number == unfinished)
            throw Error("a value that holds itself can't be serialised");
        writeNumber(number << 1);
    }

    void writeLevel(auto writeContent)
    {
        if (++depth > deepestNesting)
            throw Error("a value is nested too deeply to be serialised");
        writeContent();
        --depth;
    }

    void writeList(const Value& list)
    {
        const auto items = list.itemsInPlace();
        writeNumber(static_cast<std::uint32_t>(items.size()) << 1 | 1);
        writeText(""); // no named elements
        for (const auto& item : items)
            write(item);
    }

    void writeRecord(const Value& record)
    {
        writeShape(record.className());
        for (const auto& [name, value] : record.fieldsInPlace())
            writeField(name, value);
        writeText("");
    }

    void writeField(const Value& name, const Value& value)
    {
        if (name.text().empty())
            return; // the empty name ends an object
        writeText(name);
        write(value);
    }

    void writeShape(const Value& className)
    {
        const auto [number, isNew] = shapes.add(className.toText());
        if (!isNew)
            return writeNumber(number << 2 | objectFollows);
        // No fixed names are declared, so the bits from 16 up stay 0 and every field follows as a
        // free one. The header is 1 | 2 | 8 = 11; a later use of shape 3 is 3 << 2 | 1 = 13.
        writeNumber(objectFollows | shapeFollows | hasFreeFields);
        writeText(className);
    }

    void writeObject(const Value& value)
    {
        if (const auto* array = value.as<ByteArray>())
            return writeShared(byteArray, value, [&] { writeSized(array->bytes); });
        if (const auto* moment = value.as<DateObject>())
            return writeShared(date, value, [&] {
                // A date has no size, so the header is only the bit for new content.
                writeNumber(1);
                writeWide(moment->date.time);
            });
        writeShared(object, value, [&] { writeProperties(*value.as<Object>()); });
    }

    void writeProperties(Object& object)
    {
        // Without a running app the class name is empty, and the object is read back as a plain
        // record.
        writeShape(isAppRunning() ? app().classes.storedName(object) : "");
        for (const auto name : object.properties().names())
            writeField(name, object.properties().find(name)->get(object));
        writeText("");
    }

    static constexpr std::uint32_t unfinished = ~0u;

    int depth = 0;
    ValueNumbering texts, shapes;
    ValueNumbering shared; // only values that can occur twice are numbered
    std::vector<std::uint32_t> sharedNumbers; // among all objects
    std::uint32_t objectCount = 0;
};

}

void ByteArray::writeObject(const Value& value)
{
    // Back references count only what this writer has written, so each call needs a new one; the
    // reader starts with empty tables too.
    ObjectWriter writer;
    writer.write(value);
    writeBytes({ writer.bytes.begin(), writer.bytes.size() });
}

Value copy(const Value& value)
{
    // The copy gets lists and records of its own, but one that occurs twice in the value is still
    // a single one in the copy. Handlers become absent, and so does the whole result when the
    // reader refuses the data.
    ByteArray bytes;
    bytes.writeObject(value);
    bytes.position = 0;
    return bytes.readObject();
}

}
