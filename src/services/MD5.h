#pragma once

#include "game.h"

#include <string>
#include <string_view>

namespace game::MD5 {

/** The digest in 32 lower-case hexadecimal digits. Of each UTF-16 unit of the text only the low byte counts. */
std::string hash(std::string_view text);

}
