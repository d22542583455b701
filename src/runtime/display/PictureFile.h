#pragma once

#include "Picture.h"

#include <string_view>

namespace rt {

/** A larger picture counts as damaged: a small file could else ask for all memory. */
constexpr std::size_t mostPixelsInFile = 4096 * 4096;

/** Reads the content of a PNG or JPEG file, known by its first bytes. Damage gives nothing and a log line. */
Ref<Picture> readPicture(std::string_view file);

/** The content of a PNG file; empty when there is nothing to write. */
std::string writePng(const Picture& picture);

}
