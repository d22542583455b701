#pragma once

#include "runtime/core/Object.h"
#include "runtime/display/Geometry.h"

#include <string>
#include <vector>

namespace rt {
class Picture;
}

namespace sandbox {

class Output;
class ResourceFile;

/** Packs many pictures into one texture file, with an XML file of their positions. */
class Atlas {
public:
    /** For a trimmed picture, `frame` is its untrimmed area, relative to the picture's corner. */
    void add(const std::string& name, const rt::Ref<rt::Picture>& picture, const rt::Rectangle& frame = {})
    {
        pictures.push_back({ name, picture, frame });
    }
    /** Writes the texture to `path` + `ending`, and the positions to `path` + ".xml". */
    void save(const Output& output, const std::string& path, const std::string& ending = ".gtex") const;
    /** Adds the entries "textureData" and "textureXml" with that number. */
    void addTo(ResourceFile& file, int number = 0) const;

    struct Packed {
        rt::Ref<rt::Picture> whole;
        std::string xml;
    };

    /** Returns the texture and the XML, for other file formats. */
    Packed pack(const std::string& imagePath) const;

private:
    struct Named {
        std::string name;
        rt::Ref<rt::Picture> picture;
        rt::Rectangle frame;
    };

    std::vector<Named> pictures;
};

}
