#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/** Reads and writes whole files below the client's folders. No path can leave them: "/a" and "a/../b" are refused. */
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

/** The folder's absolute path, without a trailing separator. Empty when the machine has none. */
std::string place(Folder folder);
/** Puts a folder elsewhere, as tests do. */
void setPlace(Folder folder, const std::string& path);
/** The absolute path; no value when it could leave the folder. */
std::optional<std::string> resolve(Folder folder, std::string_view path);
/**
 * The absolute path of a local address: a "file://" address, an absolute path, or one in the application's folder. No
 * value for other kinds of address, and for those that contain "..".
 */
std::optional<std::string> resolveAddress(std::string_view address);

bool exists(Folder folder, std::string_view path);
/** True only when the file is known not to exist, so false in a folder that can't be searched. */
bool isMissing(Folder folder, std::string_view path);
/** No value, and a log line, when it can't be read. */
std::optional<std::string> read(Folder folder, std::string_view path);
std::optional<std::string> readWhole(const std::string& wholePath);
/** Replaces the file atomically, so that a failed write leaves the old one. Creates the folders on its path. */
bool write(Folder folder, std::string_view path, std::string_view content);
/** Removes a file or an empty folder. */
bool remove(Folder folder, std::string_view path);
/** Renames a damaged file, so that a new one can take its place. Files that were set aside before stay. */
bool setAside(Folder folder, std::string_view path);
/** Removes the temporary files of writes whose program was killed. */
void removeLeftovers(Folder folder);
/** The names in a folder, sorted. */
std::vector<std::string> list(Folder folder, std::string_view path);

}
