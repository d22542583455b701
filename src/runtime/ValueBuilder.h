#pragma once

#include "Value.h"

namespace rt {

/** Gathers the elements of open lists and records on one stack, so that each is allocated once, at its size. */
class ValueBuilder {
public:
    void add(Value value) { stack.push_back(std::move(value)); }

    Value takeLast()
    {
        auto value = std::move(stack.back());
        stack.pop_back();
        return value;
    }
    /** A list of the values that were added last. */
    Value takeList(std::size_t count)
    {
        std::vector<Value> items(std::make_move_iterator(stack.end() - static_cast<std::ptrdiff_t>(count)),
            std::make_move_iterator(stack.end()));
        stack.resize(stack.size() - count);
        return list(std::move(items));
    }
    /** A record of the names and values that were added last, each value behind its name. */
    Value takeRecord(std::size_t count, const Value& className = {})
    {
        std::vector<Field> fields;
        fields.reserve(count);
        for (auto name = stack.end() - static_cast<std::ptrdiff_t>(count * 2); name != stack.end(); name += 2)
            fields.push_back({ std::move(name[0]), std::move(name[1]) });
        stack.resize(stack.size() - count * 2);
        return record(std::move(fields), className);
    }

private:
    std::vector<Value> stack;
};

}
