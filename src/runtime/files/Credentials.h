#pragma once

#include <optional>
#include <string>
#include <string_view>

/**
 * The player's secrets by name, such as saved passwords. They are stored encrypted. Several games may use the store at
 * the same moment.
 */
namespace rt::Credentials {

enum class State {
    sound, // also when nothing has been saved yet
    unreadable, // perhaps only for now, so it is not overwritten
    damaged, // its files have been set aside, and it begins empty
};

/** Opens the store. `damaged` is returned only once. */
State check();

/** An empty text when there is no such secret; no value while the store can't be read. */
std::optional<std::string> find(std::string_view name);
inline std::string read(std::string_view name) { return find(name).value_or(""); }
/** The secret of that name. If there is none, `first` is saved as it. No value when it can't be read or saved. */
std::optional<std::string> findOrSave(std::string_view name, std::string_view first);
/** An empty secret removes the name. */
bool save(std::string_view name, std::string_view secret);
inline bool remove(std::string_view name) { return save(name, {}); }

}
