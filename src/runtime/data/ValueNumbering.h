#pragma once

#include "Value.h"

#include <bit>

namespace rt {

/** Numbers different values from 0 in the order of their first appearance. */
class ValueNumbering {
public:
    /** The value's number, and whether it is new. */
    std::pair<std::uint32_t, bool> add(const Value& value)
    {
        if (values.size() * 2 >= places.size())
            grow();
        auto& place = placeOf(value);
        if (place)
            return { place - 1, false };
        values.push_back(value);
        place = static_cast<std::uint32_t>(values.size());
        return { place - 1, true };
    }

    std::vector<Value> values;

private:
    std::uint32_t& placeOf(const Value& value)
    {
        const auto mask = places.size() - 1;
        auto at = value.hash() & mask;
        while (places[at] && !values[places[at] - 1].same(value))
            at = (at + 1) & mask;
        return places[at];
    }

    void grow()
    {
        places.assign(std::max<std::size_t>(64, places.size() * 2), 0);
        for (std::uint32_t i = 0; i < values.size(); ++i)
            placeOf(values[i]) = i + 1;
    }

    // A hash table with linear probing: each value's number + 1, or 0 for a free slot.
    std::vector<std::uint32_t> places;
};

}
