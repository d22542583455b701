#pragma once

#include "runtime/data/Value.h"

namespace rt {
class Picture;
}

namespace sandbox {

/** A resource file of the render engine. src/stage/resource/UnPackTool.h describes the format. */
class ResourceFile {
public:
    void addData(const std::string& name, const rt::Value& data);
    void addXml(const std::string& name, std::string_view document);
    /** In the GPU's texture format. */
    void addTexture(const std::string& name, const rt::Picture& picture);
    /** As a PNG, which the engine loads as a texture or as a picture. */
    void addPicture(const std::string& name, const rt::Picture& picture, bool isTexture = true);
    /** Adds encoded content, compressed if that makes it smaller. */
    void add(const std::string& name, const std::string& type, std::string_view content);

    std::string bytes() const;

private:
    rt::Value names = rt::list();
    rt::Value entries = rt::record({ { "fNameList", names } });
};

}
