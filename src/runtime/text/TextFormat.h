#pragma once

#include <cstdint>
#include <string>

namespace rt {

enum class TextAlign { left, center, right };

/** The look of a text where its markup doesn't set one. */
struct TextFormat {
    std::string font = {}; // a face of the game, or a family of this system; empty for the system's own
    double size = 12; // pixels
    std::uint32_t color = 0; // its lower 24 bits count
    bool bold = false;
    bool italic = false;
    bool underline = false;
    double leading = 0; // pixels between lines
    double letterSpacing = 0; // pixels between letters
    TextAlign align = TextAlign::left;

    bool operator==(const TextFormat&) const = default;
};

}
