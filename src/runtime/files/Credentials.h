#pragma once

#include <optional>
#include <string>
#include <string_view>

/** Secrets of the player by name, as saved passwords. They are encrypted wherever they are stored. */
namespace rt::Credentials {

enum class State {
    sound, // also when nothing has been saved yet
    unreadable, // for now; nothing is saved over it
    damaged, // its files have been set aside, and it begins empty
};

/** Opens the store. Damage is told once. */
State check();

/** Empty when there is none; nothing while the store can't be read. */
std::optional<std::string> find(std::string_view name);
inline std::string read(std::string_view name) { return find(name).value_or(""); }
/** An empty secret removes the name. */
bool save(std::string_view name, std::string_view secret);
inline bool remove(std::string_view name) { return save(name, {}); }

}
