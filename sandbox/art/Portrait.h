#pragma once

#include "runtime/core/Object.h"

namespace rt {
class Picture;
}

namespace sandbox {

constexpr int portraitSize = 256;

/** The painted head of a general: the same for the same id. */
rt::Ref<rt::Picture> paintPortrait(int id);

/** Each fourth id shows a woman. */
constexpr bool isWoman(int id) { return id % 4 == 3; }

}
