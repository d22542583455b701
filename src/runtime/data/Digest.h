#pragma once

#include <string>
#include <string_view>

namespace rt {

/** The MD5 digest of the text followed by the suffix, in lower-case hexadecimal digits. */
std::string md5(std::string_view text, std::string_view suffix = {});

}
