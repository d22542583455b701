#pragma once

#include "runtime/data/Value.h"

namespace rt {
class Picture;
}

namespace sandbox {

/** A file from which the engine draws one of its objects. src/stage/resource/UnPackTool.h tells the format. */
class ResourceFile {
public:
    void addData(const std::string& name, const rt::Value& data);
    void addXml(const std::string& name, std::string_view document);
    /** As the GPU takes it. */
    void addTexture(const std::string& name, const rt::Picture& picture);
    /** As a PNG, which is to be a texture or to stay a picture. */
    void addPicture(const std::string& name, const rt::Picture& picture, bool isTexture = true);
    /** Content that is ready for the file. It is compressed where that saves something. */
    void add(const std::string& name, const std::string& type, std::string_view content);

    std::string bytes() const;

private:
    rt::Value names = rt::list();
    rt::Value entries = rt::record({ { "fNameList", names } });
};

}
