#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/** Whole files below the folders that the client knows. A path that leads out of its folder names no file. */
namespace rt::Files {

enum class Folder {
    application, // what is delivered with the game; read only
    storage, // the player's data
    cache, // what can be fetched again
    settings,
    documents,
    desktop,
    user,
};

/** The folder's place on this machine, without a separator at its end. */
std::string place(Folder folder);
/** Puts a folder elsewhere, as tests do. */
void setPlace(Folder folder, const std::string& path);
/** The whole path; nothing when it leads out of the folder. */
std::optional<std::string> resolve(Folder folder, std::string_view path);

bool exists(Folder folder, std::string_view path);
/** Nothing and a log line when it can't be read. */
std::optional<std::string> read(Folder folder, std::string_view path);
/** Replaces the file in one step, so that a broken write leaves the old one. Makes the folders on its path. */
bool write(Folder folder, std::string_view path, std::string_view content);
bool remove(Folder folder, std::string_view path);
/** The names in a folder, sorted. */
std::vector<std::string> list(Folder folder, std::string_view path);

}
