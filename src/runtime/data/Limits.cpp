/*
 * Counts a tree's values recursively, giving each child only the allowance still left.
 */
#include "Limits.h"

namespace rt {

std::size_t countValues(const Value& tree, std::size_t most)
{
    if (tree.size() >= most)
        return most;
    std::size_t count = 1;
    // With 7 of 10 counted, a child can add at most 3.
    const auto add = [&](const Value& value) { count += count < most ? countValues(value, most - count) : 0; };
    for (const auto& item : tree.itemsInPlace())
        add(item);
    for (const auto& field : tree.fieldsInPlace())
        add(field.value);
    return count;
}

}
