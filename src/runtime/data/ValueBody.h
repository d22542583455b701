#pragma once

#include "Elements.h"
#include "Value.h"

namespace rt {

/** An object that is allocated from `SmallBlocks`. */
class SmallObject : public Object {
public:
    static void* operator new(std::size_t size) { return SmallBlocks::take(size); }
    static void operator delete(void* block, std::size_t size) { SmallBlocks::give(block, size); }
};

/** Content that several values share. */
template <class Content> class Value::Box final : public SmallObject {
public:
    explicit Box(Content content)
        : content(std::move(content))
    {
    }

    Content content;
};

/** Keeps its fields in their order. Of two fields with one name, as JSON may hold them, the later counts. */
class Value::Record final : public SmallObject {
public:
    Record(Elements<Field> fields, const Value& className)
        : fields(std::move(fields))
        , className(className)
    {
    }

    Field* find(const Value& name)
    {
        if (fields.size() > largestWithoutIndex)
            return findByIndex(name);
        for (auto* field = fields.end(); field != fields.begin();)
            if ((--field)->name.sameText(name))
                return field;
        return nullptr;
    }

    void set(const Value& name, const Value& value)
    {
        if (auto* field = find(name)) {
            field->value = value;
            return;
        }
        fields.push(Value(name), Value(value));
        if (fields.size() * 4 > index.size() * 3)
            index.clear();
        else
            addToIndex(fields.size() - 1);
    }

    void erase(const Value& name)
    {
        auto* field = find(name);
        if (!field)
            return;
        index.clear();
        fields.erase(static_cast<std::size_t>(field - fields.begin()));
    }

    void clear()
    {
        index.clear();
        std::exchange(fields, {}); // emptied first, as the values' destructors may look at this record
    }

    Elements<Field> fields;
    const Value className;

private:
    static constexpr std::size_t largestWithoutIndex = 8;

    Field* findByIndex(const Value& name)
    {
        if (index.empty()) {
            index.assign(std::bit_ceil(fields.size() * 2), 0);
            for (std::size_t place = fields.size(); place-- > 0;)
                addToIndex(place);
        }
        const auto mask = index.size() - 1;
        for (auto at = name.hash() & mask; index[at]; at = (at + 1) & mask)
            if (auto& field = fields[index[at] - 1]; field.name.sameText(name))
                return &field;
        return nullptr;
    }

    void addToIndex(std::size_t place)
    {
        const auto mask = index.size() - 1;
        auto at = fields[place].name.hash() & mask;
        while (index[at])
            at = (at + 1) & mask;
        index[at] = static_cast<std::uint32_t>(place + 1);
    }

    // A hash table with linear probing, built at first need: each field's index + 1, or 0 for a free slot.
    std::vector<std::uint32_t> index;
};

}
