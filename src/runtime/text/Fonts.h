#pragma once

#include <string>
#include <string_view>

namespace rt {

/** A family of fonts that is installed on this system. */
struct FontFace {
    std::string family;
    bool bold = false; // the face is bold by itself
    double drop = 0; // in parts of the size: drawn so much lower, its characters stand in the middle of their line
};

/** The installed font for a face's name. The game's own face names are mapped to substitutes. */
FontFace fontFace(std::string_view name);

}
