#pragma once

#include <cstdint>

namespace rt {

/** How a drawing meets what lies behind it. */
enum class BlendMode : std::uint8_t { normal, multiply, screen, add, lighten, overlay, erase };

}
