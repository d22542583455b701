#pragma once

#include "ByteArray.h"

#include <optional>

namespace rt {

std::string compressed(std::string_view content, ByteArray::Compression method);
/** Empty optional, with a log line, when the bytes are damaged. */
std::optional<std::string> uncompressed(std::string_view bytes, ByteArray::Compression method);

}
