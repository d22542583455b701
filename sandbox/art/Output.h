#pragma once

#include "runtime/data/Value.h"

#include <filesystem>
#include <string>

namespace rt {
class Picture;
}

namespace sandbox {

/** The folder that the makers write the game's files into. Every method throws when a file can't be written. */
class Output {
public:
    explicit Output(std::filesystem::path folder)
        : folder(std::move(folder))
    {
    }

    /**
     * The format follows the extension, but a transparent picture is always a PNG: the client detects formats by
     * content.
     */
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
