#pragma once

#include "TemporaryFolders.h"

#include <filesystem>
#include <fstream>

namespace game {

/** Replaces the game's application folder with an empty temporary one for as long as it exists. */
class ApplicationFolder {
public:
    ApplicationFolder() { rt::Files::setPlace(rt::Files::Folder::application, path); }
    ~ApplicationFolder()
    {
        rt::Files::setPlace(rt::Files::Folder::application, before);
        std::filesystem::remove_all(path);
    }

    void write(const std::string& name, const std::string& content) const
    {
        const auto file = std::filesystem::path(path) / name;
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file, std::ios::binary) << content;
    }

    const std::string path = makeTemporaryFolder("application");

private:
    const std::string before = rt::Files::place(rt::Files::Folder::application);
};

}
