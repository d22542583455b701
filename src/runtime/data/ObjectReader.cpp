#include "ByteArray.h"
#include "Limits.h"
#include "ObjectFormat.h"
#include "ValueBuilder.h"
#include "runtime/core/App.h"
#include "runtime/core/Log.h"
#include "runtime/core/PropertyTable.h"

#include <deque>

namespace rt {

namespace {

using namespace ObjectFormat;

// The limit for one file, in which a list or record counts as four values, as it takes more memory. The tables of the
// whole game have some ten thousand records.
constexpr std::size_t mostValues = 4 << 20;
constexpr std::size_t valuesPerHolder = 4;

struct Damage {
    const char* what;
};

/** Reads one value. Throws Damage and nothing else. */
class ObjectReader {
public:
    explicit ObjectReader(std::string_view bytes)
        : bytes(bytes)
        , mostRepeated(mostExpanded(bytes.size()))
    {
    }

    std::size_t bytesLeft() const { return bytes.size(); }

    Value read()
    {
        addValue();
        return built.takeLast();
    }

private:
    struct Shape {
        Value className;
        std::vector<Value> names;
        bool hasFreeFields;
    };

    /** A value that later ones may refer to. */
    struct Shared {
        Value value; // absent while it is being read
        int levels = 0; // of nesting, itself included
        std::size_t size = 0; // bytes, with all back references expanded
    };

    void repeat(std::size_t size)
    {
        repeated += size;
        if (repeated > mostRepeated)
            throw Damage { "repeats too much" };
    }

    void count(std::size_t values)
    {
        valueCount += values;
        if (valueCount > mostValues)
            throw Damage { "too many values" };
    }

    void reach(int level)
    {
        deepest = std::max(deepest, level);
        if (level > deepestNesting)
            throw Damage { "nested too deeply" };
    }

    /** Reads a value onto the builder's stack. */
    void addValue()
    {
        count(1);
        switch (readByte()) {
        case undefined:
            return built.add(Value());
        case null:
            return built.add(nullptr);
        case falseValue:
            return built.add(false);
        case trueValue:
            return built.add(true);
        case integer:
            return built.add(static_cast<std::int32_t>(readNumber() << 3) >> 3); // the highest of 29 bits is the sign
        case real:
            return built.add(readWide<double>());
        case text:
            return built.add(readText());
        case xmlDocument:
        case xml:
            return addShared([&](std::size_t size) { return Value(take(size)); });
        case date:
            return addShared([&](std::size_t) { return Value(make<DateObject>(Date { readWide<double>() })); });
        case byteArray:
            return addShared([&](std::size_t size) { return Value(make<ByteArray>(std::string(take(size)))); });
        case array:
            return addShared([&](std::size_t size) { return readArray(size); });
        case object:
            return addObject();
        case vectorOfInt:
            return addShared([&](std::size_t size) { return readVector<std::int32_t>(size); });
        case vectorOfUint:
            return addShared([&](std::size_t size) { return readVector<std::uint32_t>(size); });
        case vectorOfDouble:
            return addShared([&](std::size_t size) { return readVector<double>(size); });
        case vectorOfObject:
            return addShared([&](std::size_t size) {
                readByte(); // whether its length is fixed
                readText(); // the class of its elements
                return readItems(size);
            });
        case dictionary:
            return addShared([&](std::size_t size) { return readDictionary(size); });
        default:
            throw Damage { "unknown kind of value" };
        }
    }

    std::string_view take(std::size_t size)
    {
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
        std::ranges::reverse_copy(take(sizeof(Type)), raw.begin());
        return std::bit_cast<Type>(raw);
    }

    /** 29 bits: seven in each of up to three bytes, whose top bit says that more follow, and eight in a fourth. */
    std::uint32_t readNumber()
    {
        std::uint32_t number = 0;
        for (int i = 0; i < 3; ++i) {
            const auto byte = readByte();
            number = number << 7 | (byte & 0x7F);
            if (byte < 0x80)
                return number;
        }
        return number << 8 | readByte();
    }

    /** The earlier entry that a header refers to, by the bits above its lowest. */
    static const auto& earlier(const auto& all, std::uint32_t header)
    {
        if (header >> 1 >= all.size())
            throw Damage { "points to what did not come before" };
        return all[header >> 1];
    }

    const Value& readText()
    {
        static const Value empty = "";
        const auto header = readNumber();
        if (!(header & 1)) {
            const auto& known = earlier(texts, header);
            repeat(known.text().size());
            return known;
        }
        return header == 1 ? empty : texts.emplace_back(take(header >> 1));
    }

    /** Reads a value that later ones may refer to, though not from within itself. */
    void addShared(auto readContent)
    {
        const auto header = readNumber();
        if (header & 1)
            addNew([&] { return readContent(header >> 1); });
        else
            addEarlier(header);
    }

    void addEarlier(std::uint32_t header)
    {
        const auto& [value, levels, size] = earlier(objects, header);
        if (value.isAbsent())
            throw Damage { "holds itself" };
        reach(depth + levels);
        repeat(size);
        built.add(value);
    }

    void addNew(auto readContent)
    {
        const auto deepestBefore = std::exchange(deepest, 0);
        const auto leftBefore = bytes.size(), repeatedBefore = repeated;
        reach(++depth);
        count(valuesPerHolder);
        const auto place = objects.size();
        objects.emplace_back();
        const Value value = readContent();
        --depth;
        objects[place] = { value, deepest - depth, leftBefore - bytes.size() + repeated - repeatedBefore };
        deepest = std::max(deepest, deepestBefore);
        built.add(value);
    }

    Value readItems(std::size_t count)
    {
        for (std::size_t i = 0; i < count; ++i)
            addValue();
        return built.takeList(count);
    }

    /** Adds names and values until the empty name, and returns their number. */
    std::size_t addFreeFields()
    {
        std::size_t count = 0;
        for (const auto* name = &readText(); *name; name = &readText(), ++count) {
            built.add(*name);
            addValue();
        }
        return count;
    }

    /** An array that also has named elements becomes a record. */
    Value readArray(std::size_t size)
    {
        const auto named = addFreeFields();
        if (!named)
            return readItems(size);
        for (std::size_t i = 0; i < size; ++i) {
            built.add(std::to_string(i));
            addValue();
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

    void addObject()
    {
        const auto header = readNumber();
        if (!(header & objectFollows))
            return addEarlier(header);
        const auto& shape = header & shapeFollows ? readShape(header) : earlier(shapes, header >> 1);
        addNew([&] {
            for (const auto& name : shape.names) {
                repeat(name.text().size());
                built.add(name);
                addValue();
            }
            const auto free = shape.hasFreeFields ? addFreeFields() : 0;
            const auto fields = built.takeRecord(shape.names.size() + free, shape.className);
            return shape.className.text().empty() ? fields : withClass(fields);
        });
    }

    const Shape& readShape(std::uint32_t header)
    {
        if (header & writesItself)
            throw Damage { "an object in a form of its own" };
        Shape shape { readText(), {}, bool(header & hasFreeFields) };
        for (auto left = header >> 4; left > 0; --left)
            shape.names.push_back(readText());
        return shapes.emplace_back(std::move(shape));
    }

    /** Turns the record into an object of its class, if that class is allowed in serialised data. */
    static Value withClass(const Value& fields)
    {
        const auto object = isAppRunning() ? app().classes.makeStored(fields.className().toText()) : nullptr;
        if (!object)
            return fields;
        for (const auto& [name, value] : fields.fieldsInPlace())
            if (const auto* property = object->properties().find(name.text()))
                property->set(*object, value);
        return object;
    }

    std::string_view bytes;
    const std::size_t mostRepeated;
    std::size_t repeated = 0; // bytes that back references have added
    std::size_t valueCount = 0;
    int depth = 0;
    int deepest = 0; // the deepest nesting within the value that is being read
    ValueBuilder built;
    std::deque<Value> texts;
    std::vector<Shared> objects;
    std::deque<Shape> shapes; // a deque, so that references to its elements stay valid
};

}

Value ByteArray::readObject()
{
    ObjectReader reader(std::string_view(bytes).substr(std::min(position, bytes.size())));
    try {
        auto value = reader.read();
        position = bytes.size() - reader.bytesLeft();
        return value;
    } catch (const Damage& damage) {
        logLine(std::string("serialised data is damaged: ") + damage.what);
        skipRest();
        return {};
    }
}

}
