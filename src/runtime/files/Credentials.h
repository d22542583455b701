#pragma once

#include <string>
#include <string_view>

/** Secrets of the player by name, as saved passwords. They are encrypted wherever they are stored. */
namespace rt::Credentials {

/** Empty when there is none. */
std::string read(std::string_view name);
/** An empty secret removes the name. */
bool save(std::string_view name, std::string_view secret);
inline bool remove(std::string_view name) { return save(name, {}); }

}
