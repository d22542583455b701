#pragma once

#include <cstddef>

/** How often this program has taken memory by `new`. */
extern std::size_t allocations;
