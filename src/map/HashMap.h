#pragma once

#include "Utils.h"
#include "runtime/data/Value.h"

#include <unordered_map>

namespace game {

/**
 * A map that remembers the order in which its keys were first added. Keys are texts, whole numbers or objects. In
 * `get`, a number and its text are the same key.
 */
template <class Content> class HashMap {
    struct Hash {
        std::size_t operator()(const Value& key) const { return key.hash(); }
    };
    struct Same {
        bool operator()(const Value& one, const Value& other) const { return one.same(other); }
    };

public:
    using Table = std::unordered_map<Value, Content, Hash, Same>;

    std::vector<Value> keyList;

    /** An existing key keeps its position in `keyList`. */
    void put(const Value& key, const Content& value)
    {
        if (key.isAbsent())
            throw Error("cannot put a value with undefined or null key!");
        if (!containsKey(key))
            keyList.push_back(key);
        table[entry(key)] = value;
    }
    void removeAt(const Value& key)
    {
        std::erase_if(keyList, [&](const Value& listed) { return listed.same(key); });
        table.erase(entry(key));
    }
    void clear()
    {
        keyList.clear();
        table.clear();
    }

    /** Returns a default value for an unknown key. */
    Content get(const Value& key) const
    {
        const auto found = table.find(entry(key));
        return found == table.end() ? Content() : found->second;
    }
    /** Compares strictly: here a number and its text are different keys. */
    bool containsKey(const Value& key) const
    {
        return std::ranges::any_of(keyList, [&](const Value& listed) { return listed.same(key); });
    }
    bool containsValue(const Content& value) const { return indexOf(value) >= 0; }
    /** The index in the iteration order of `dict` (not of `keyList`), or -1. */
    int indexOf(const Content& value) const
    {
        const auto found = std::ranges::find(table, value, &Table::value_type::second);
        return found == table.end() ? -1 : int(std::distance(table.begin(), found));
    }

    int length() const { return int(keyList.size()); }
    bool isEmpty() const { return keyList.empty(); }
    HashMap clone() const { return *this; }
    const Table& dict() const { return table; }

    std::string toString() const
    {
        std::string text = "HashMap Content:\n";
        for (const auto& key : keyList)
            text += key.toText() + " -> " + describe(get(key)) + "\n";
        return text;
    }

private:
    static Value entry(const Value& key) { return key.kind() == Value::Kind::number ? Value(key.toText()) : key; }

    static std::string describe(const Content& value)
    {
        if constexpr (requires { value.toText(); })
            return value.toText();
        else if constexpr (requires { value->toString(); })
            return value ? value->toString() : "null";
        else
            return Utils::getClassName(value.get());
    }

    Table table;
};

}
