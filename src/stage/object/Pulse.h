#pragma once

#include <array>

namespace game {

constexpr int pulseLength = 94;

/** One period of a sine wave, used for pulsing lights. */
const std::array<double, pulseLength>& COS_DATA_LIST();

/** From -1 to 1, for a counter that isn't negative. */
inline double pulse(int counter) { return COS_DATA_LIST()[counter % pulseLength]; }

}
