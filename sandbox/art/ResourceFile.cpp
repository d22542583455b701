/*
 * Collects named contents, each with the type that tells the engine how to decode it, and writes
 * them as one serialised object. The public adders encode their input and pass it to `add`, which
 * compresses it and fills `entries`; `bytes` then serialises what has been added so far.
 */
#include "ResourceFile.h"

#include "runtime/data/ByteArray.h"
#include "runtime/display/PictureFile.h"
#include "runtime/gpu/Gtex.h"
#include "stage/resource/UnPackTool.h"

namespace sandbox {

using namespace rt;
using game::UnPackTool;

void ResourceFile::addData(const std::string& name, const Value& data)
{
    ByteArray content;
    content.writeObject(data);
    add(name, UnPackTool::ByteArray_Object_readObject, content.bytes);
}

void ResourceFile::addXml(const std::string& name, std::string_view document)
{
    add(name, UnPackTool::ByteArray_XML_conversion, document);
}

void ResourceFile::addTexture(const std::string& name, const Picture& picture)
{
    add(name, UnPackTool::ByteArray_Texture_fromCompressedData, gpu::writeGtex(picture, false));
}

void ResourceFile::addPicture(const std::string& name, const Picture& picture, bool isTexture)
{
    add(name, isTexture ? UnPackTool::ByteArray_Texture_fromBitmapData : UnPackTool::ByteArray_BitmapData_loadBytes,
        writePng(picture));
}

void ResourceFile::add(const std::string& name, const std::string& type, std::string_view content)
{
    const auto plain = make<ByteArray>(std::string(content)), compressed = make<ByteArray>(plain->bytes);
    compressed->compress();
    // Content that doesn't shrink, as can happen with a PNG, stays plain; so does a tie.
    const bool isSmaller = compressed->length() < plain->length();
    const auto entry = record({ { "type", type }, { "byteArray", isSmaller ? compressed : plain } });
    // The reader can tell compressed content by this field, which plain entries lack.
    if (isSmaller)
        entry.set("zip", "zlib");
    names.push(name);
    entries.set(name, entry);
}

std::string ResourceFile::bytes() const
{
    ByteArray file;
    file.writeObject(entries);
    return file.bytes;
}

}
