#pragma once

#include "Geometry.h"

#include <functional>
#include <string>
#include <vector>

namespace rt {

class Picture;

/** A text in a picture. */
struct Writing {
    std::string text; // without markup
    Rectangle area; // of what is not cut off

    Point middle() const { return { area.x + area.width / 2, area.y + area.height / 2 }; }
};

/** Remembers the texts that are painted into pictures, so that tests can read them. The client itself keeps none. */
namespace Writings {

inline bool areKept = false;

/** The last one painted comes last. */
std::vector<Writing> of(const Picture& picture);
/** The place leads into the picture, of which only the seen area is painted. */
void add(const Picture& picture, const Writing& writing, const Matrix& place, const Rectangle& seen);
void eraseIf(const Picture& picture, const std::function<bool(const Writing&)>& isGone);
/** Those whose middle lies in the area. */
void erase(const Picture& picture, const Rectangle& area);
void eraseAll(const Picture& picture);

}

}
