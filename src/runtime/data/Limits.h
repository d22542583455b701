#pragma once

#include "Value.h"

namespace rt {

// A few bytes can ask for any amount, by compression or by listing one value many times.

/** What data of this size may grow to when they are read: far more than in real files. */
constexpr std::size_t mostExpanded(std::size_t size) { return (16 << 20) + (64 << 10) + 64 * size; }

/** The number of values in a tree, a shared one as often as it is listed. Counting ends at `most`. */
std::size_t countValues(const Value& tree, std::size_t most);

}
