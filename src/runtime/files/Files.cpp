/*
 * Turns a kind of folder and a relative path into an absolute path, and reads, writes, renames or
 * removes whole files there. Paths that come with a folder go through `resolve`, which refuses
 * those that could climb out, before the disk is touched. The location of a folder is worked out
 * at its first use and then kept in a map for the whole process. `write` fills a temporary file
 * named after the process and renames it over the old one; `removeLeftovers` finds such files
 * again by that name.
 */
#include "Files.h"

#include "runtime/core/Log.h"

#include <fcntl.h>
#include <pwd.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <map>

namespace rt::Files {

namespace {

namespace fs = std::filesystem;
using namespace std::string_view_literals;

constexpr const char* gameName = "lords-and-generals";
constexpr std::string_view partMark = ".part-"; // followed by the id of the process that writes the file

std::string home()
{
    // A relative value is skipped, as the result has to be absolute. The user database then
    // answers, and it may have no entry.
    if (const char* path = std::getenv("HOME"); path && *path == '/')
        return path;
    const auto* player = getpwuid(getuid());
    return player ? player->pw_dir : "";
}

/** One of the XDG base folders. */
std::string baseFolder(const char* variable, const char* usual)
{
    // The XDG standard wants relative values to be ignored.
    if (const char* path = std::getenv(variable); path && *path == '/')
        return path;
    // Without a home the result stays empty; the suffix alone would name a folder at the root of
    // the file system.
    return home().empty() ? "" : home() + usual;
}

std::string ownFolder(const char* variable, const char* usual)
{
    const auto base = baseFolder(variable, usual);
    return base.empty() ? "" : base + '/' + gameName;
}

/** A folder that the player's desktop names in its settings, as XDG_DESKTOP_DIR="$HOME/Desktop". */
std::string desktopFolder(const std::string& name, const char* usual)
{
    std::ifstream settings(baseFolder("XDG_CONFIG_HOME", "/.config") + "/user-dirs.dirs");
    const std::string start = name + "=\"", homeStart = "$HOME/";
    for (std::string line; std::getline(settings, line);) {
        // Skips comments and the entries of other folders. When the settings can't be opened, the
        // loop doesn't run at all and the usual folder is taken.
        if (!line.starts_with(start) || !line.ends_with('"'))
            continue;
        // Takes what stands between the quotes: from `XDG_DESKTOP_DIR="$HOME/Desk"`, 28 characters
        // long, it drops the first 17 and the last one. With the home /home/a the result is
        // /home/a/Desk.
        const auto path = line.substr(start.size(), line.size() - start.size() - 1);
        return path.starts_with(homeStart) ? home() + '/' + path.substr(homeStart.size()) : path;
    }
    return home() + usual;
}

/** That of the installed program, or else the one that is built beside it. */
std::string applicationFolder()
{
    std::error_code error;
    // The link leads to the running program, so the working directory doesn't matter. For
    // /usr/bin/game the candidates are /usr/share/lords-and-generals and then
    // /usr/bin/application.
    const auto folder = fs::read_symlink("/proc/self/exe", error).parent_path();
    const auto installed = folder.parent_path() / "share" / gameName;
    return (fs::is_directory(installed, error) ? installed : folder / "application").string();
}

std::string usualPlace(Folder folder)
{
    switch (folder) {
    case Folder::application:
        return applicationFolder();
    case Folder::storage:
        return ownFolder("XDG_DATA_HOME", "/.local/share");
    case Folder::cache:
        return ownFolder("XDG_CACHE_HOME", "/.cache");
    case Folder::settings:
        return ownFolder("XDG_CONFIG_HOME", "/.config");
    case Folder::documents:
        return desktopFolder("XDG_DOCUMENTS_DIR", "/Documents");
    case Folder::desktop:
        return desktopFolder("XDG_DESKTOP_DIR", "/Desktop");
    case Folder::user:
        return home();
    }
    return "";
}

std::map<Folder, std::string>& places()
{
    static std::map<Folder, std::string> places;
    return places;
}

bool has(std::string_view text, std::string_view part) { return text.find(part) != std::string_view::npos; }

// Compares whole parts of the path, so "a..b" passes and "a/../b" doesn't.
bool turnsBack(const fs::path& path) { return std::find(path.begin(), path.end(), "..") != path.end(); }

/** Writes and syncs to the disk, so that a later rename never exposes half a file. */
bool fill(const std::string& path, std::string_view content)
{
    // Only the owner may read and write the file, and these rights replace those of the old file
    // after the rename. A symbolic link of this name is refused, not followed.
    const int file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC | O_NOFOLLOW, S_IRUSR | S_IWUSR);
    if (file < 0)
        return false;
    while (!content.empty()) {
        const auto size = ::write(file, content.data(), content.size());
        if (size < 0 && errno != EINTR)
            break;
        // A write may take only a part, and the loop goes on with the rest. An interrupted one
        // returns -1, which counts as 0 bytes and is tried again.
        content.remove_prefix(std::max<ssize_t>(size, 0));
    }
    const bool isSafe = content.empty() && ::fsync(file) == 0;
    // Closes first, so that the file is closed even when the writing failed.
    return ::close(file) == 0 && isSafe;
}

bool isLeftover(const std::string& name)
{
    if (!name.starts_with(partMark))
        return false;
    // ".part-4711" gives 4711, and a name without digits gives 0. Numbers below 1 are ruled out
    // because `kill` takes them for groups of processes.
    const auto writer = static_cast<pid_t>(std::strtol(name.c_str() + partMark.size(), nullptr, 10));
    // Signal 0 only asks whether the process exists. Another error than ESRCH, such as a lack of
    // rights, means that it still runs, so its file stays.
    return writer > 0 && ::kill(writer, 0) != 0 && errno == ESRCH;
}

}

std::string place(Folder folder)
{
    const auto known = places().find(folder);
    // The first answer is kept, even an empty one, so later changes of the environment have no
    // effect. A place set by `setPlace` is found here and wins.
    return known != places().end() ? known->second : places()[folder] = usualPlace(folder);
}

void setPlace(Folder folder, const std::string& path) { places()[folder] = path; }

std::optional<std::string> resolve(Folder folder, std::string_view path)
{
    const auto top = place(folder);
    // A zero character would end the path early once it is passed on as a C string. The `sv`
    // suffix keeps that character in the pattern; a plain "\0" would be an empty text, which is
    // found everywhere.
    if (top.empty() || has(path, "\0"sv) || path.starts_with('/') || turnsBack(path))
        return {};
    return top + '/' + std::string(path);
}

std::optional<std::string> resolveAddress(std::string_view address)
{
    constexpr std::string_view local = "file://";
    if (address.starts_with(local))
        return resolveAddress(address.substr(local.size()));
    if (has(address, "://") || has(address, "\0"sv) || turnsBack(address))
        return {};
    return address.starts_with('/') ? std::string(address) : resolve(Folder::application, address);
}

bool exists(Folder folder, std::string_view path)
{
    std::error_code error;
    const auto whole = resolve(folder, path);
    return whole && fs::exists(*whole, error);
}

bool isMissing(Folder folder, std::string_view path)
{
    std::error_code error;
    const auto whole = resolve(folder, path);
    // Looks at a link itself, so one that leads nowhere is not missing. A path that can't be
    // resolved counts as missing.
    return !whole || fs::symlink_status(*whole, error).type() == fs::file_type::not_found;
}

std::optional<std::string> read(Folder folder, std::string_view path)
{
    if (const auto whole = resolve(folder, path))
        return readWhole(*whole);
    logLine("no file can be named " + std::string(path));
    return {};
}

std::optional<std::string> readWhole(const std::string& wholePath)
{
    std::error_code error;
    if (fs::is_regular_file(wholePath, error)) { // a pipe or a device may never end
        std::ifstream file(wholePath, std::ios::binary | std::ios::ate);
        // The size of the opened file, as another program may replace it at any moment. -1 when it can't be told.
        const std::streamoff size = file.tellg();
        std::string content(static_cast<std::size_t>(std::max<std::streamoff>(size, 0)), '\0');
        // A read that ends early gives no value, while an empty file gives an empty text.
        if (size >= 0 && file.seekg(0).read(content.data(), size))
            return content;
    }
    logLine("cannot read " + wholePath);
    return {};
}

bool write(Folder folder, std::string_view path, std::string_view content)
{
    const auto whole = resolve(folder, path);
    if (!whole || folder == Folder::application)
        return false;
    std::error_code error;
    const auto parent = fs::path(*whole).parent_path();
    fs::create_directories(parent, error);
    // It lies in the same folder because a rename can't cross file systems, and the process id
    // keeps two games from filling the same file.
    const auto beside = (parent / (std::string(partMark) + std::to_string(getpid()))).string();
    if (fill(beside, content) && ::rename(beside.c_str(), whole->c_str()) == 0)
        return true;
    logLine("cannot write " + *whole);
    fs::remove(beside, error);
    return false;
}

bool remove(Folder folder, std::string_view path)
{
    std::error_code error;
    const auto whole = resolve(folder, path);
    return whole && folder != Folder::application && fs::remove(*whole, error);
}

bool setAside(Folder folder, std::string_view path)
{
    // Nothing stands in the way of a new file, so this counts as success. Paths that can't be
    // resolved leave here too, so both `resolve` calls below have a value.
    if (isMissing(folder, path))
        return true;
    const auto first = std::string(path) + ".damaged";
    auto aside = first;
    // Tries "a.damaged", then "a.damaged2", "a.damaged3" and so on, as a rename would replace a
    // file of that name.
    for (int number = 2; exists(folder, aside); ++number)
        aside = first + std::to_string(number);
    logLine("a damaged file is set aside as " + aside);
    return folder != Folder::application
        && ::rename(resolve(folder, path)->c_str(), resolve(folder, aside)->c_str()) == 0;
}

void removeLeftovers(Folder folder)
{
    std::error_code error, ignored;
    // An error turns the iterator into the end, so the walk stops there without an exception.
    for (fs::recursive_directory_iterator entry(place(folder), error), end; entry != end; entry.increment(error))
        if (isLeftover(entry->path().filename()))
            fs::remove(entry->path(), ignored);
}

std::vector<std::string> list(Folder folder, std::string_view path)
{
    std::vector<std::string> names;
    std::error_code error;
    // A refused path becomes an empty one, which can't be opened and so gives an empty list.
    for (fs::directory_iterator entry(resolve(folder, path).value_or(""), error), end; entry != end;
         entry.increment(error))
        names.push_back(entry->path().filename());
    std::sort(names.begin(), names.end());
    return names;
}

}
