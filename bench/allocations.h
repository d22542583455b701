#pragma once

#include <cstddef>

/** The number of calls of `new` so far. */
extern std::size_t allocations;
