#pragma once

#include "LoadEntry.h"

/**
 * Reads the engine's resource files. Such a file is one value in the object-serialisation format: a record with the
 * list of its entries' names, "fNameList", and under each name the entry:
 *
 *     type       one of the tags below
 *     byteArray  the content
 *     zip        how the content is compressed: "zlib", "deflate" or "lzma"; may be missing
 *
 * When it is unpacked, each entry has its decoded value as "data".
 */
namespace game {

class UnPackTool final : public Object {
public:
    // Gives the text, checked to be well-formed XML.
    static constexpr const char* ByteArray_XML_conversion = "ByteArray_XML_conversion";
    static constexpr const char* ByteArray_Object_readObject = "ByteArray_Object_readObject"; // gives any value
    // These two give a gpu::Texture, the first from a .gtex file.
    static constexpr const char* ByteArray_Texture_fromCompressedData = "ByteArray_Texture_fromCompressedData";
    static constexpr const char* ByteArray_Texture_fromBitmapData = "ByteArray_Texture_fromBitmapData";
    static constexpr const char* ByteArray_BitmapData_loadBytes = "ByteArray_BitmapData_loadBytes"; // gives a Picture

    /** Called with the resource's name and its entries, which are absent if the file is damaged. */
    using Done = Handler<const std::string&, const Value&>;

    /** Takes ownership of the bytes. `done` is called in a later frame. */
    void overWriteParam(const std::string& name, const Ref<ByteArray>& bytes, const Done& done);
    /** Cancels the callback if it is still pending. */
    void Release();

private:
    bool unpack();
    bool unpackEntry(const Value& name);
    void loadPicture(const Value& name, const Value& bytes);
    void onPicture(int use, LoadEntries& loaded);
    void check();
    /** Adds to the memory estimate. Returns false once that exceeds the limit. */
    bool spend(double size);

    std::string resName;
    Ref<ByteArray> inPutByteArr;
    Value outPutObj;
    Done callBack;
    int picturesToCome = 0;
    double memory = 0; // bytes that the entries take, roughly
    bool isDamaged = false;
    int use = 0; // incremented by `Release`, to ignore pictures of an earlier use
};

}
