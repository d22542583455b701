#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

/** The names of an atlas's pictures, one for each step. An empty name shows nothing. */
using FrameList = std::vector<std::string>;

/**
 * Each number completes the prefix to a name, with as many digits as it is written with. "00-02 05x2" stands for 00,
 * 01, 02, 05 and 05, and "1-2x2" for 1, 1, 2 and 2. The list begins with as many empty names as the delay says.
 */
FrameList frameList(std::string_view prefix, const std::string& numbers, int delay = 0);

}
