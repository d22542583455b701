#pragma once

#include "game.h"
#include "runtime/data/ByteArray.h"

namespace game {

/** One request of the file queue. */
class FileItem final : public Object {
public:
    // Directories by name.
    static constexpr const char* applicationStorageDirectory = "applicationStorageDirectory"; // the player's data
    static constexpr const char* applicationDirectory = "applicationDirectory"; // delivered with the game; read only
    static constexpr const char* documentsDirectory = "documentsDirectory";
    static constexpr const char* desktopDirectory = "desktopDirectory";
    static constexpr const char* userDirectory = "userDirectory";

    static constexpr const char* READ = "read";
    static constexpr const char* WRITE = "write";

    using Success = Handler<const std::string&, const Ref<ByteArray>&>; // the path as it was asked for, the content
    using Failure = Handler<const std::string&>;

    std::string type;
    std::string path;
    Success successFun;
    Failure errorFun;
    Ref<ByteArray> data;
    std::string directory = applicationStorageDirectory;

    void Release();
};

}
