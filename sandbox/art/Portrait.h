#pragma once

#include "runtime/core/Object.h"

namespace rt {
class Picture;
}

namespace sandbox {

constexpr int portraitSize = 256;

/** The painted head of a general: the same for the same id. */
rt::Ref<rt::Picture> paintPortrait(int id);

/** A portrait at a small size, cut closer to the face. */
rt::Ref<rt::Picture> smallPortrait(const rt::Picture& portrait, int size);

}
