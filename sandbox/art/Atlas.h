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

/** Many pictures in one texture file, with the XML that tells where each lies. */
class Atlas {
public:
    /** The frame is what a trimmed picture was cut out of, as seen from the picture's corner. */
    void add(const std::string& name, const rt::Ref<rt::Picture>& picture, const rt::Rectangle& frame = {})
    {
        pictures.push_back({ name, picture, frame });
    }
    /** Writes the texture with this ending, and path.xml. */
    void save(const Output& output, const std::string& path, const std::string& ending = ".gtex") const;
    /** As the entries "textureData" and "textureXml" with that number. */
    void addTo(ResourceFile& file, int number = 0) const;

    struct Packed {
        rt::Ref<rt::Picture> whole;
        std::string xml;
    };

    /** For files of other forms. */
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
