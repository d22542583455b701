#pragma once

#include "runtime/files/Files.h"

#include <filesystem>

namespace game {

/** Replaces the player's folders with empty temporary ones for as long as it exists. */
class TemporaryFolders {
public:
    TemporaryFolders()
    {
        std::string pattern = (std::filesystem::temp_directory_path() / "test-XXXXXX").string();
        top = mkdtemp(pattern.data());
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

    std::filesystem::path top;
};

}
