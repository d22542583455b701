#pragma once

#include "runtime/data/Value.h"

#include <filesystem>
#include <string>

namespace rt {
class Picture;
}

namespace sandbox {

/** The folder that the makers fill, as a shipped game has it. Everything throws when it can't be written. */
class Output {
public:
    explicit Output(std::filesystem::path folder)
        : folder(std::move(folder))
    {
    }

    /** As the path ends, but a transparent picture is always a PNG: readers know pictures by their content. */
    void save(const std::string& path, const rt::Picture& picture) const;
    void save(const std::string& path, std::string_view content) const;

private:
    std::string prepared(const std::string& path) const;

    const std::filesystem::path folder;
};

/** The picture at another size. */
rt::Ref<rt::Picture> resized(const rt::Picture& picture, int width, int height);

/** The generals and cities of the sample world by their ids. */
rt::Value worldNames();

}
