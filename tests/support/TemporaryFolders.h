#pragma once

#include "runtime/files/Files.h"

#include <unistd.h>

#include <filesystem>

namespace game {

/** Creates a new folder below the system's temporary one, and returns its path. The caller removes it. */
inline std::string makeTemporaryFolder(const std::string& prefix)
{
    auto pattern = (std::filesystem::temp_directory_path() / (prefix + "-XXXXXX")).string();
    return mkdtemp(pattern.data());
}

/** Replaces the player's folders with empty temporary ones for as long as it exists. */
class TemporaryFolders {
public:
    TemporaryFolders()
    {
        for (const auto& [folder, name] : names)
            rt::Files::setPlace(folder, (top / name).string());
    }
    ~TemporaryFolders() { std::filesystem::remove_all(top); }

private:
    using Folder = rt::Files::Folder;

    static constexpr std::pair<Folder, const char*> names[] {
        { Folder::storage, "storage" },
        { Folder::cache, "cache" },
        { Folder::settings, "settings" },
        { Folder::documents, "documents" },
        { Folder::desktop, "desktop" },
        { Folder::user, "user" },
    };

    const std::filesystem::path top = makeTemporaryFolder("test");
};

/** Lets every write to a file at the top of the player's data fail for as long as it exists, even for root. */
class FullDisk {
public:
    FullDisk() { std::filesystem::create_directories(inTheWay / "full"); }
    ~FullDisk() { std::filesystem::remove_all(inTheWay); }

private:
    // A file is written under this name first.
    const std::filesystem::path inTheWay
        = rt::Files::place(rt::Files::Folder::storage) + "/.part-" + std::to_string(getpid());
};

}
