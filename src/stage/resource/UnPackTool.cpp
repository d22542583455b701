/*
 * Unpacks one resource file per use. The record and its plain entries are decoded at once within
 * overWriteParam, while pictures go through LoadClass and come back in onPicture. The per-frame
 * check waits until no picture is outstanding or the file has proved damaged, then hands the
 * entries to the callback. All entries add to one memory estimate, and a single bad entry rejects
 * the whole file.
 */
#include "UnPackTool.h"

#include "LoadClass.h"
#include "runtime/core/App.h"
#include "runtime/data/Xml.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Texture.h"
#include "stage/FrameEvent.h"
#include "stage/ObjectPool.h"
#include "stage/Releaser.h"

namespace game {

namespace {

constexpr double mostMemory = 256 << 20; // bytes for the entries of one file
constexpr double bytesPerPixel = 4;

Value readDocument(ByteArray& bytes) { return readXml(bytes.bytes) ? Value(bytes.bytes) : Value(); }

Value readData(ByteArray& bytes)
{
    const auto data = bytes.readObject();
    return bytes.isOverrun() ? Value() : data;
}

Value readTexture(ByteArray& bytes) { return gpu::Texture::read(bytes.bytes); }

struct EntryDecoder {
    std::string_view type;
    Value (*decode)(ByteArray& bytes); // null for pictures, which are decoded asynchronously
    double growth = 1; // estimated bytes of memory per decoded byte
};

constexpr EntryDecoder decoders[] {
    { UnPackTool::ByteArray_XML_conversion, readDocument, 16 },
    { UnPackTool::ByteArray_Object_readObject, readData, 64 },
    { UnPackTool::ByteArray_Texture_fromCompressedData, readTexture },
    { UnPackTool::ByteArray_Texture_fromBitmapData, nullptr },
    { UnPackTool::ByteArray_BitmapData_loadBytes, nullptr },
};

}

void UnPackTool::overWriteParam(const std::string& name, const Ref<ByteArray>& bytes, const Done& done)
{
    resName = name;
    inPutByteArr = bytes;
    callBack = done;
    picturesToCome = 0;
    memory = 0;
    isDamaged = !unpack();
    FrameEvent::RegistFrameFun(handler(this, &UnPackTool::check));
}

bool UnPackTool::unpack()
{
    outPutObj = inPutByteArr->readObject();
    const auto names = outPutObj["fNameList"];
    return !inPutByteArr->isOverrun() && names.isList()
        && std::ranges::all_of(names.items(), [&](const Value& name) { return unpackEntry(name); });
}

bool UnPackTool::unpackEntry(const Value& name)
{
    const auto entry = outPutObj[name], content = entry["byteArray"];
    auto* bytes = content.as<ByteArray>();
    const auto zip = entry["zip"].toText(), type = entry["type"].toText();
    const auto* decoder = std::ranges::find(decoders, type, &EntryDecoder::type);
    if (!bytes || decoder == std::end(decoders) || (!zip.empty() && !bytes->uncompress(zip)))
        return false;
    // The length is that after uncompressing. With a growth of 16, 10 MiB of XML text count as 160
    // MiB, so a second such entry exceeds the 256 MiB and rejects the file.
    if (!spend(double(bytes->length()) * decoder->growth))
        return false;
    // A "data" field that came with the file must not pass for a decoded value, least of all while
    // the picture is still loading.
    entry.erase("data");
    if (!decoder->decode) {
        loadPicture(name, content);
        return true;
    }
    const auto data = decoder->decode(*bytes);
    entry.set("data", data);
    const auto* texture = data.as<gpu::Texture>();
    // A texture also costs its pixels: 1024 by 1024 of them add 4 MiB to the bytes counted above.
    return data && (!texture || spend(texture->width() * texture->height() * bytesPerPixel));
}

bool UnPackTool::spend(double size)
{
    memory += size;
    return memory <= mostMemory;
}

void UnPackTool::loadPicture(const Value& name, const Value& bytes)
{
    ++picturesToCome;
    LoadClass::LoadResourceList(
        { LoadClass::createLoadUnit(LoadClass::LOAD_TYPE_LOADER_LOADBYTES, bytes, name.toText()) },
        handler(this, &UnPackTool::onPicture, use));
}

void UnPackTool::onPicture(int use, LoadEntries& loaded)
{
    // The number bound at the request tells uses apart. A picture requested in use 3 that arrives
    // after Release has raised the count to 4 is dropped, so it can't touch the entries of the
    // next file.
    if (use != this->use || isDamaged)
        return;
    const auto* bitmap = loaded[0].data.as<Bitmap>();
    if (!bitmap || !spend(bitmap->width() * bitmap->height() * bytesPerPixel)) {
        isDamaged = true;
        return;
    }
    const auto entry = outPutObj[loaded[0].resName];
    const bool isTexture = entry["type"] == ByteArray_Texture_fromBitmapData;
    entry.set("bmd", bitmap->picture);
    entry.set("data", isTexture ? Value(make<gpu::Texture>(*bitmap->picture)) : Value(bitmap->picture));
    Releaser::ReleaseData(loaded[0].loadInfo);
    --picturesToCome;
}

void UnPackTool::check()
{
    if (picturesToCome > 0 && !isDamaged)
        return;
    FrameEvent::DeleteFrameFun(handler(this, &UnPackTool::check));
    if (isDamaged)
        Releaser::ReleaseData(std::exchange(outPutObj, {}));
    const auto name = resName; // a copy: the callback releases this object
    // Both members are emptied before the call. Release, which the callback brings about, would
    // otherwise free the entries that the receiver has just been given.
    std::exchange(callBack, {})(name, std::exchange(outPutObj, {}));
}

void UnPackTool::Release()
{
    ++use;
    FrameEvent::DeleteFrameFun(handler(this, &UnPackTool::check));
    Releaser::ReleaseData(std::exchange(inPutByteArr, nullptr));
    Releaser::ReleaseData(std::exchange(outPutObj, {}));
    callBack = {};
    // This comes last, as the pool may hand the object out again from here on.
    ObjectPool::ReturnObject(Ref(this));
}

}
