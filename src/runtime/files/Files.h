#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/** Whole files below the folders that the client knows. No path leads out of them: "/a" and "a/../b" name no file. */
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

/** The folder's place on this machine, without a separator at its end. Empty when the machine has none. */
std::string place(Folder folder);
/** Puts a folder elsewhere, as tests do. */
void setPlace(Folder folder, const std::string& path);
/** The whole path; nothing when it could lead out of the folder. */
std::optional<std::string> resolve(Folder folder, std::string_view path);
/**
 * The whole path of a local address: a "file://" address, a whole path, or one in the application's folder. Nothing
 * for addresses of other kinds, and for those that turn back to a parent folder.
 */
std::optional<std::string> resolveAddress(std::string_view address);

bool exists(Folder folder, std::string_view path);
/** Surely not there. Of a file in a folder that can't be searched, nobody knows. */
bool isMissing(Folder folder, std::string_view path);
/** Nothing and a log line when it can't be read. */
std::optional<std::string> read(Folder folder, std::string_view path);
std::optional<std::string> readWhole(const std::string& wholePath);
/** Replaces the file in one step, so that a broken write leaves the old one. Makes the folders on its path. */
bool write(Folder folder, std::string_view path, std::string_view content);
/** Takes away a file or an empty folder. */
bool remove(Folder folder, std::string_view path);
/** Renames a damaged file, so that a new one can take its place. Files that were set aside before stay. */
bool setAside(Folder folder, std::string_view path);
/** Takes away what writes have left behind when their program was killed. */
void removeLeftovers(Folder folder);
/** The names in a folder, sorted. */
std::vector<std::string> list(Folder folder, std::string_view path);

}
