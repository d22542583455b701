#pragma once

#include "game.h"
#include "runtime/core/Object.h"

#include <algorithm>
#include <vector>

namespace game {

/** One row of a list. Each list has its own subclass. */
class IRowDB : public Object {
public:
    int dbIndex = 0; // its index after the last sort
    std::int64_t curPow = 0; // its weight in that sort
};

/** Added to a row's weight, this puts the row first in that sort direction. */
constexpr int frontPow(bool descending) { return descending ? 100000 : -100000; }

/** Sorts the rows stably by `weigh`, which is called once for each, and sets their `dbIndex`. */
template <class Row, class Weigh> void sortByWeight(std::vector<Ref<Row>>& rows, bool descending, Weigh weigh)
{
    for (const auto& row : rows)
        row->curPow = weigh(*row);
    std::stable_sort(rows.begin(), rows.end(), [descending](const Ref<Row>& one, const Ref<Row>& other) {
        return descending ? one->curPow > other->curPow : one->curPow < other->curPow;
    });
    int place = 0;
    for (const auto& row : rows)
        row->dbIndex = place++;
}

}
