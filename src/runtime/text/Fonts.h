#pragma once

#include <string>
#include <string_view>

namespace rt {

/** A family of fonts that is installed on this system. */
struct FontFace {
    std::string family;
    bool bold = false; // the face is bold by itself
};

/** The installed font for a face's name. The game's own face names are mapped to substitutes. */
FontFace fontFace(std::string_view name);

}
