/*
 * Turns serialised bytes into one value. `read` takes a byte for the kind and hands over to a
 * reader for it, which calls `read` again for what it contains. Texts, objects and shapes are
 * collected in three tables, and later numbers point back to them by index, so each table must
 * grow in exactly the order of the bytes. Damage found at any depth is thrown and ends the whole
 * reading; `ByteArray::readObject` catches it and gives an absent value.
 */
#include "App.h"
#include "ByteArray.h"
#include "Log.h"
#include "ObjectFormat.h"
#include "PropertyTable.h"
#include "ValueBuilder.h"

#include <deque>

namespace rt {

namespace {

using namespace ObjectFormat;

struct Damage {
    const char* what;
};

/** Reads one value. Throws Damage and nothing else. */
class ObjectReader {
public:
    explicit ObjectReader(std::string_view bytes)
        : bytes(bytes)
    {
    }

    std::size_t bytesLeft() const { return bytes.size(); }

    Value read()
    {
        switch (readByte()) {
        case undefined:
            return {};
        case null:
            return nullptr;
        case falseValue:
            return false;
        case trueValue:
            return true;
        case integer:
            // Shifting up by 3 brings bit 28 to the sign's place, and shifting back as a signed
            // number copies it down: 0x1FFFFFFF becomes -1.
            return static_cast<std::int32_t>(readNumber() << 3) >> 3; // the highest of 29 bits is the sign
        case real:
            return readWide<double>();
        case text:
            return readText();
        case xmlDocument:
        case xml:
            return readShared([&](std::size_t size) { return Value(take(size)); });
        case date:
            // A date has no size; the rest of its header is ignored and eight bytes follow.
            return readShared([&](std::size_t) { return Value(make<DateObject>(Date { readWide<double>() })); });
        case byteArray:
            return readShared([&](std::size_t size) { return Value(make<ByteArray>(std::string(take(size)))); });
        case array:
            return readShared([&](std::size_t size) { return readArray(size); });
        case object:
            return readObject();
        case vectorOfInt:
            return readShared([&](std::size_t size) { return readVector<std::int32_t>(size); });
        case vectorOfUint:
            return readShared([&](std::size_t size) { return readVector<std::uint32_t>(size); });
        case vectorOfDouble:
            return readShared([&](std::size_t size) { return readVector<double>(size); });
        case vectorOfObject:
            return readShared([&](std::size_t size) {
                readByte(); // whether its length is fixed
                // The class is not used but must be read through `readText`: it may enter the
                // table of texts, and later indices count it.
                readText(); // the class of its elements
                return readItems(size);
            });
        case dictionary:
            return readShared([&](std::size_t size) { return readDictionary(size); });
        default:
            throw Damage { "unknown kind of value" };
        }
    }

private:
    // What objects of one kind share: the class, the names of the fixed fields in the order of
    // their values, and whether named fields of their own follow.
    struct Shape {
        Value className;
        std::vector<Value> names;
        bool hasFreeFields;
    };

    std::string_view take(std::size_t size)
    {
        // All reading passes through here, so this one check catches every size or count that
        // claims more than is left.
        if (size > bytes.size())
            throw Damage { "cut off" };
        const auto taken = bytes.substr(0, size);
        bytes.remove_prefix(size);
        return taken;
    }

    std::uint8_t readByte() { return static_cast<std::uint8_t>(take(1)[0]); }

    template <class Type> Type readWide()
    {
        std::array<char, sizeof(Type)> raw;
        // The highest byte comes first in the data; reversing gives the order of a little-endian
        // machine.
        std::ranges::reverse_copy(take(sizeof(Type)), raw.begin());
        return std::bit_cast<Type>(raw);
    }

    /** 29 bits: seven in each byte that says that more follow, eight in a fourth. */
    std::uint32_t readNumber()
    {
        std::uint32_t number = 0;
        for (int i = 0; i < 3; ++i) {
            const auto byte = readByte();
            // The bytes 0x81 0x02 give 1, then 1 << 7 | 2 = 130.
            number = number << 7 | (byte & 0x7F);
            if (byte < 0x80)
                return number;
        }
        return number << 8 | readByte();
    }

    /** What a number without its lowest bit points back to. */
    static const auto& earlier(const auto& all, std::uint32_t header)
    {
        // Header 6 means index 3 and needs at least four entries.
        if (header >> 1 >= all.size())
            throw Damage { "points to what did not come before" };
        return all[header >> 1];
    }

    Value readText()
    {
        const auto header = readNumber();
        if (!(header & 1))
            return earlier(texts, header);
        const Value value = take(header >> 1);
        // The empty text is not entered in the table. Entering it would shift the index of every
        // later text.
        if (header > 1)
            texts.push_back(value);
        return value;
    }

    /** A value that others may point back to, but not from within itself. */
    Value readShared(auto readContent)
    {
        const auto header = readNumber();
        return header & 1 ? remember([&] { return readContent(header >> 1); }) : earlierObject(header);
    }

    Value earlierObject(std::uint32_t header) const
    {
        const auto& value = earlier(objects, header);
        // The place is reserved but not yet filled, so the value being read would have to contain
        // itself.
        if (value.isAbsent())
            throw Damage { "holds itself" };
        return value;
    }

    Value remember(auto readContent)
    {
        // Every kind that can hold others comes through here, so this bounds the recursion. A
        // throw skips the decrement below, which does no harm because it ends this reader's work.
        if (++depth > deepestNesting)
            throw Damage { "nested too deeply" };
        // The place is taken before the content is read, so a container comes before its contents:
        // a list holding a date has index 0 and the date 1. It is kept as an index because the
        // vector may move its elements as it grows.
        const auto place = objects.size();
        objects.emplace_back();
        auto value = readContent();
        objects[place] = value;
        --depth;
        return value;
    }

    Value readItems(std::size_t count)
    {
        // `built` is shared by all levels like a stack. An inner container takes its own entries
        // off before its value is added here, so the last `count` entries are this list's.
        for (std::size_t i = 0; i < count; ++i)
            built.add(read());
        return built.takeList(count);
    }

    /** Adds names and values until the empty name, and gives their number. */
    std::size_t addFreeFields()
    {
        std::size_t count = 0;
        for (auto name = readText(); name; name = readText(), ++count) {
            // Name and value go in as a pair, while the count is of pairs: two fields leave four
            // entries and give 2.
            built.add(std::move(name));
            built.add(read());
        }
        return count;
    }

    /** An array that also has named elements becomes a record. */
    Value readArray(std::size_t size)
    {
        const auto named = addFreeFields();
        if (!named)
            return readItems(size);
        // The named elements come first in the bytes, then the numbered ones under the keys "0",
        // "1" and so on. One name and two items make a record of three fields.
        for (std::size_t i = 0; i < size; ++i) {
            built.add(std::to_string(i));
            built.add(read());
        }
        return built.takeRecord(named + size);
    }

    template <class Type> Value readVector(std::size_t size)
    {
        readByte(); // whether its length is fixed
        for (std::size_t i = 0; i < size; ++i)
            built.add(readWide<Type>());
        return built.takeList(size);
    }

    /** A record when its keys are plain, else a list of pairs. */
    Value readDictionary(std::size_t size)
    {
        readByte(); // whether it keeps its keys alive
        std::vector<Field> fields;
        for (std::size_t i = 0; i < size; ++i) {
            auto key = read();
            fields.push_back({ std::move(key), read() });
        }
        // Relies on the order of `Value::Kind`: everything up to `text` counts as plain. A single
        // other key turns the whole dictionary into pairs.
        const auto isPlain = [](const Field& field) { return field.name.kind() <= Value::Kind::text; };
        if (!std::ranges::all_of(fields, isPlain)) {
            std::vector<Value> pairs;
            for (const auto& [key, value] : fields)
                pairs.push_back(list({ key, value }));
            return list(std::move(pairs));
        }
        for (auto& field : fields)
            field.name = field.name.toText();
        return record(std::move(fields));
    }

    Value readObject()
    {
        const auto header = readNumber();
        if (!(header & objectFollows))
            return earlierObject(header);
        // Two flag bits lie below a shape's index; one is dropped here and one in `earlier`, so
        // header 13 gives 6 and then index 3. The reference must survive nested objects that add
        // shapes, which is why these are in a deque.
        const auto& shape = header & shapeFollows ? readShape(header) : earlier(shapes, header >> 1);
        return remember([&] {
            for (const auto& name : shape.names) {
                built.add(name);
                built.add(read());
            }
            const auto free = shape.hasFreeFields ? addFreeFields() : 0;
            // The class is applied inside `remember`, so later references get the finished object
            // and not the bare record.
            return withClass(built.takeRecord(shape.names.size() + free, shape.className));
        });
    }

    const Shape& readShape(std::uint32_t header)
    {
        // The header does not tell how such content is laid out, so nothing after it could be read
        // either.
        if (header & writesItself)
            throw Damage { "an object in a form of its own" };
        Shape shape { readText(), {}, bool(header & hasFreeFields) };
        // The four lowest bits are flags and the rest is the number of names: header 35 announces
        // two.
        for (auto left = header >> 4; left > 0; --left)
            shape.names.push_back(readText());
        return shapes.emplace_back(std::move(shape));
    }

    /** An object of the record's class when serialised data may make one. */
    static Value withClass(Value fields)
    {
        const auto name = fields.className();
        // Without a class name, a running app or an object from `makeStored`, the value stays a
        // record. Otherwise fields for which the object has no property are dropped.
        const auto object = name && isAppRunning() ? app().classes.makeStored(name.toText()) : nullptr;
        if (!object)
            return fields;
        for (const auto& [name, value] : fields.fieldsInPlace())
            if (const auto* property = object->properties().find(name.text()))
                property->set(*object, value);
        return object;
    }

    std::string_view bytes;
    int depth = 0;
    ValueBuilder built;
    std::vector<Value> texts;
    std::vector<Value> objects; // absent while they are being read
    std::deque<Shape> shapes; // keeps its elements in place
};

}

Value ByteArray::readObject()
{
    // A position beyond the end leaves no bytes and so ends as damage. Each call has a new reader
    // with empty tables, so a value can't point back to one from an earlier call.
    ObjectReader reader(std::string_view(bytes).substr(std::min(position, bytes.size())));
    try {
        auto value = reader.read();
        // Moves on by just the bytes that were used, so that the next call finds the value behind
        // this one.
        position = bytes.size() - reader.bytesLeft();
        return value;
    } catch (const Damage& damage) {
        logLine(std::string("serialised data is damaged: ") + damage.what);
        skipRest();
        return {};
    }
}

}
