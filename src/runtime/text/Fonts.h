#pragma once

#include <string>
#include <string_view>

namespace rt {

/** A family of fonts that is installed on this system. */
struct FontFace {
    std::string family;
    bool bold = false; // the face is a strong one by itself
};

/** What shows a face by the name that texts give it: the game's own names have their stand-ins. */
FontFace fontFace(std::string_view name);

}
