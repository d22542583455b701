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
    Rectangle area; // the part that is not cut off

    Point middle() const { return { area.x + area.width / 2, area.y + area.height / 2 }; }
};

/** Records the texts that are painted into pictures, so that tests can read them. It is off in the client itself. */
namespace Writings {

inline bool areKept = false;

/** The last one painted comes last. */
std::vector<Writing> of(const Picture& picture);
/** `place` maps to the picture's coordinates; only the `seen` area is painted. */
void add(const Picture& picture, const Writing& writing, const Matrix& place, const Rectangle& seen);
void eraseIf(const Picture& picture, const std::function<bool(const Writing&)>& isGone);
/** Those whose middle lies in the area. */
void erase(const Picture& picture, const Rectangle& area);
void eraseAll(const Picture& picture);

}

}
