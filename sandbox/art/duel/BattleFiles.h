#pragma once

#include "runtime/data/ByteArray.h"

// Writers for the formats that src/battle/player/data reads.

namespace sandbox {

/** One record of a scene's "scene.dat", or a fighter's "json.dat". */
inline std::string dataRecord(std::string_view name, const rt::Value& value, std::string_view type = "Object")
{
    rt::ByteArray stream;
    stream.writeUTF(name);
    stream.writeUTF(type);
    stream.writeObject(value);
    return stream.bytes;
}

struct PackedFile {
    std::string name;
    std::string content;
    bool isCompressed = false;
};

/** The container format of "fighter.kmf". */
inline std::string packedFiles(const std::vector<PackedFile>& files)
{
    const auto entries = rt::record();
    for (const auto& [name, content, isCompressed] : files) {
        const auto bytes = rt::make<rt::ByteArray>(content);
        if (isCompressed)
            bytes->compress();
        entries.set(name, rt::record({ { "bytearray", bytes }, { "zip", isCompressed ? "zlib" : "" } }));
    }
    rt::ByteArray body, file;
    body.writeObject(entries);
    file.writeInt(static_cast<int>(body.length()) + 4);
    return file.bytes + body.bytes;
}

}
