#pragma once

#include "runtime/core/Handler.h"

#include <cstring>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace rt {

struct Field;
template <class Element> class Elements;

template <class Type>
concept Number = std::is_arithmetic_v<Type> && !std::same_as<Type, bool>;

/**
 * Data whose shape the program does not fix: player data, configuration tables, notices, replies. Lists and records are
 * shared: a copy of the Value refers to the same elements.
 */
class Value {
public:
    enum class Kind : std::uint8_t { absent, null, boolean, number, text, list, record, handler, object };

    Value() = default;
    Value(std::nullptr_t)
        : Value(Kind::null, nullptr)
    {
    }
    template <std::same_as<bool> Boolean>
    Value(Boolean value)
        : Value(Kind::boolean, value)
    {
    }
    template <Number Type>
    Value(Type value)
        : Value(Kind::number, std::bit_cast<std::uint64_t>(static_cast<double>(value)))
    {
    }
    Value(std::string_view text)
    {
        if (text.size() > shortTextSize) {
            *this = longText(text);
            return;
        }
        // Copies overlapping whole words: copying byte by byte made look-ups and reading JSON much slower.
        const auto size = text.size();
        const auto* start = text.data();
        const auto* end = start + size;
        last = (shortText + size) << tagShift;
        if (size >= 8) {
            first = load<std::uint64_t>(start);
            last |= load<std::uint64_t>(end - 8) >> (shortTextSize - size) * 8 >> 8;
        } else if (size >= 4) {
            first = load<std::uint32_t>(start) | load<std::uint32_t>(end - 4) << (size - 4) * 8;
        } else if (size > 0) {
            first = load<std::uint8_t>(start) | load<std::uint8_t>(start + size / 2) << size / 2 * 8
                | load<std::uint8_t>(end - 1) << (size - 1) * 8;
        }
    }
    Value(const char* text)
        : Value(std::string_view(text))
    {
    }
    Value(const std::string& text)
        : Value(std::string_view(text))
    {
    }
    Value(const Handler<const Value&>& handler);
    template <class Class, class Method, class... Given>
    Value(const BoundMethod<Class, Method, Given...>& bound)
        : Value(Handler<const Value&>(bound))
    {
    }
    /** An empty reference gives null. */
    template <class Class>
    Value(const Ref<Class>& object)
        : Value(object ? Kind::object : Kind::null, object.get())
    {
        if (object)
            counted()->hold();
    }

    Value(const Value& other)
        : first(other.first)
        , last(other.last)
    {
        if (isCounted())
            counted()->hold();
    }
    Value(Value&& other) noexcept
        : first(std::exchange(other.first, 0))
        , last(std::exchange(other.last, 0))
    {
    }
    ~Value()
    {
        if (isCounted())
            counted()->drop();
    }
    Value& operator=(Value other) noexcept
    {
        std::swap(first, other.first);
        std::swap(last, other.last);
        return *this;
    }

    Kind kind() const { return tag() >= shortText ? Kind::text : static_cast<Kind>(tag()); }
    /** Also true for null, which a server may write for a field that it lacks. */
    bool isAbsent() const { return kind() <= Kind::null; }
    bool isText() const { return kind() == Kind::text; }
    bool isList() const { return kind() == Kind::list; }
    bool isRecord() const { return kind() == Kind::record; }

    /** False for absent, null, false, 0, not-a-number and the empty text. */
    explicit operator bool() const;
    /** This value when it counts as true, else the other. */
    Value otherwise(const Value& other) const { return *this ? *this : other; }

    /** Truncated toward zero and wrapped to 32 bits; 0 for anything that is not a number. */
    int toInt() const;
    /** `otherwise` for anything that is not a number, so that missing data does not spread as not-a-number. */
    double toNumber(double otherwise = 0) const;
    std::string toText() const;
    /** A view of the text, valid as long as this Value; empty for other kinds. */
    std::string_view text() const&
    {
        return tag() >= shortText ? std::string_view(reinterpret_cast<const char*>(this), tag() - shortText)
                                  : longTextInPlace();
    }
    std::string_view text() && = delete;

    /** Loose comparison: "0" equals 0, but absent and null equal only each other. */
    bool operator==(const Value& other) const;
    /** Strict: texts, numbers and Booleans by kind and content, the rest by identity. */
    bool same(const Value& other) const
    {
        return (first == other.first && last == other.last && kind() != Kind::number) || sameContent(other);
    }
    /** Equal for values that are `same`. */
    std::size_t hash() const { return tag() >= shortText ? mixed() : hashOfContent(); }

    /** Another Value refers to the same list, record or object. */
    bool isShared() const { return isCounted() && counted()->holders > 1; }

    /** The element at that index or the field of that name; absent when there is none. */
    Value operator[](const Value& key) const;
    bool has(const Value& key) const { return !(*this)[key].isAbsent(); }
    std::size_t size() const;

    // Copies: the list or record may change while a loop runs over them.
    std::vector<Value> items() const;
    /** The fields of a record, or the elements of a list with their indexes. */
    std::vector<Field> fields() const;

    // No copy: valid until the list or record changes, so only for loops that call nothing else.
    std::span<const Value> itemsInPlace() const;
    std::span<const Field> fieldsInPlace() const;

    /** The name of the class that serialised data gave to this record; empty for plain ones. */
    Value className() const;

    /** A list grows up to the index that is set. */
    void set(const Value& key, const Value& value) const;
    void push(const Value& value) const;
    /** A record loses the field; a list keeps its length, and the element becomes absent. */
    void erase(const Value& key) const;
    void clear() const;

    /** The object when it is one of this class, else null. */
    template <class Class> Class* as() const
    {
        return kind() == Kind::object ? dynamic_cast<Class*>(counted()) : nullptr;
    }
    /** Calls a handler; other kinds do nothing. */
    void operator()(const Value& argument) const;

private:
    friend Value list(std::vector<Value> items);
    friend class ValueBuilder;
    friend Value record(std::vector<Field> fields, const Value& className);

    class Record;
    template <class Content> class Box;
    using List = Box<Elements<Value>>;
    using LongText = Box<Elements<char>>;
    using Callback = Box<Handler<const Value&>>;

    // The first word holds a number's bits, a Boolean or a pointer, and the top byte of the second the kind.
    // A short text fills both words up to that byte, which holds shortText + its size.
    static constexpr std::size_t shortTextSize = 15;
    static constexpr std::uint64_t shortText = 16;
    static constexpr int tagShift = 56;

    Value(Kind kind, std::uint64_t first)
        : first(first)
        , last(static_cast<std::uint64_t>(kind) << tagShift)
    {
    }
    /** Takes over the reference that a new object starts with. */
    Value(Kind kind, Object* made)
        : Value(kind, reinterpret_cast<std::uintptr_t>(made))
    {
    }
    static Value longText(std::string_view text);

    template <class Word> static std::uint64_t load(const char* bytes)
    {
        Word word;
        std::memcpy(&word, bytes, sizeof(word));
        return word;
    }

    std::string_view longTextInPlace() const;
    std::uint64_t tag() const { return last >> tagShift; }
    bool isCounted() const { return tag() >= std::uint64_t(Kind::text) && tag() < shortText; }
    Object* counted() const { return reinterpret_cast<Object*>(first); }
    template <class Body> Body& body() const { return static_cast<Body&>(*counted()); }

    bool sameContent(const Value& other) const;
    std::size_t hashOfContent() const;
    std::size_t mixed() const
    {
        // The page of an address seeds both factors. It differs from run to run, so an attacker can't choose names that
        // collide. The place within the page never changes.
        static const char somewhere = 0;
        const auto seed = (reinterpret_cast<std::uintptr_t>(&somewhere) >> 12) * 0x9E3779B97F4A7C15;
        const auto product = static_cast<unsigned __int128>(first ^ seed) * (last ^ std::rotl(seed, 32));
        return static_cast<std::size_t>(product >> 64) ^ static_cast<std::size_t>(product);
    }
    /** Not-a-number for other kinds. */
    double number() const;
    /** The list index that this key names, as a number or digits; beyond every list for other keys. */
    std::size_t place() const;
    bool sameText(const Value& other) const
    {
        return (first == other.first && last == other.last)
            || (isCounted() && other.isCounted() && text() == other.text());
    }

    std::uint64_t first = 0;
    std::uint64_t last = 0;
};

struct Field {
    Value name;
    Value value;
};

Value list(std::vector<Value> items = {});
Value record(std::vector<Field> fields = {}, const Value& className = {});

/** The limit on nesting for lists and records that are read from outside or written. */
constexpr int deepestNesting = 500;

}
