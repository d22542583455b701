#pragma once

#include "Picture.h"

#include <string_view>

namespace rt {

/** A larger picture counts as damaged: otherwise a small file could ask for all memory. */
constexpr std::size_t mostPixelsInFile = 4096 * 4096;

/** Decodes a PNG or JPEG file, recognised by its first bytes. A damaged one gives null and a log line. */
Ref<Picture> readPicture(std::string_view file);

/** The content of a PNG file; empty when there is nothing to write. */
std::string writePng(const Picture& picture);

}
