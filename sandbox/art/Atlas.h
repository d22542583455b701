#pragma once

#include "runtime/core/Object.h"

#include <string>
#include <vector>

namespace rt {
class Picture;
}

namespace sandbox {

class Output;

/** Many pictures in one texture file, with the XML that tells where each lies. */
class Atlas {
public:
    void add(const std::string& name, const rt::Ref<rt::Picture>& picture) { pictures.push_back({ name, picture }); }
    /** Writes path.gtex and path.xml. */
    void save(const Output& output, const std::string& path) const;

private:
    struct Named {
        std::string name;
        rt::Ref<rt::Picture> picture;
    };

    std::vector<Named> pictures;
};

}
