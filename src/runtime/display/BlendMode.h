#pragma once

#include <cstdint>

namespace rt {

/** How a drawing is combined with what lies behind it. */
enum class BlendMode : std::uint8_t { normal, multiply, screen, add, lighten, overlay, erase };

}
