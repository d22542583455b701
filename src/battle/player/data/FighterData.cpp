/*
 * Unpacks a fighter's file, gets its texture and builds the frames and action names that fighters
 * look up. read sets JSONData and kivXml first, since createTexture may finish within the same
 * call. A ready texture, a decoded picture and a joined pair of colours and mask all end in
 * prePareTextureDataOK, which needs both and marks the reading complete. An Error in a step makes
 * dataBase::step clear the data and call useStandIn, which takes the same path.
 */
#include "FighterData.h"

#include "ActionData.h"
#include "StandIn.h"
#include "battle/player/BattlePlayer.h"
#include "battle/player/simpleCalc.h"
#include "runtime/display/Bitmap.h"

namespace game {

namespace {

constexpr int maskDelay = 20; // frames until colours and mask are joined
constexpr std::size_t mostFrames = 20000; // in all sheets; a fighter has some hundred
constexpr std::size_t largestContent = 64 << 20; // bytes of all files; two textures of 2048 x 2048 take half of it

Value required(const Value& holder, const std::string& key)
{
    const auto value = holder[key];
    if (!value)
        throw Error("missing Key : " + key);
    return value;
}

/** Reads the record of files and decompresses each. */
Value uncompressByteArray(ByteArray& data)
{
    // The size counts the whole file, these four bytes included, so a file that was cut short is
    // refused before its record is parsed.
    if (data.readInt() != std::ssize(data.bytes))
        throw Error("File size do not match ");
    const auto files = data.readObject();
    std::size_t size = 0;
    for (const auto& [name, file] : files.fields()) {
        const auto method = file["zip"];
        auto* content = file["bytearray"].as<ByteArray>();
        if (content && !method.text().empty() && !content->uncompress(method.text()))
            throw Error(name.toText() + " can't be unpacked");
        size += content ? content->length() : 0;
        // The limit applies to the sum after unpacking: files of 40 and 30 MiB pass one by one,
        // but the second brings the sum to 70 MiB and throws.
        if (size > largestContent)
            throw Error("the files are too large");
    }
    return files;
}

// The reference points to content held by `files`, so it must not be used after the record is
// gone.
ByteArray& contentOf(const Value& files, const std::string& name)
{
    auto* content = required(files, name)["bytearray"].as<ByteArray>();
    if (!content)
        throw Error(name + " has no content");
    return *content;
}

Ref<gpu::Texture> textureIn(const Value& files, const std::string& name)
{
    const auto texture = gpu::Texture::read(contentOf(files, name).bytes);
    if (!texture)
        throw Error(name + " is damaged");
    return texture;
}

}

void FighterData::read(ByteArray& data)
{
    const auto files = uncompressByteArray(data);
    auto& description = contentOf(files, "json.dat");
    // Both texts are dropped, but they have to be read to move the position on to the description.
    description.readUTF(); // its name
    description.readUTF(); // its type
    JSONData = description.readObject();
    kivXml = contentOf(files, "fighter.xml").bytes;
    createTexture(files);
}

void FighterData::createTexture(const Value& files)
{
    // The order sets the preference: a ready texture wins over a picture, and a picture over the
    // pair. With none of them, contentOf throws for the missing "fighter_pic.gtex".
    if (files["fighter.gtex"])
        return prePareTextureDataOK(textureIn(files, "fighter.gtex"));
    if (files["fighter.png"])
        return player.LoadByteArray(Ref<ByteArray>(&contentOf(files, "fighter.png")),
            { handler(this, &FighterData::onPicture), handler<dataBase>(this, &FighterData::fail) });
    // Both textures are read before the delay, so a missing or damaged one still throws within the
    // step that runs read.
    const auto colors = textureIn(files, "fighter_pic.gtex"), mask = textureIn(files, "fighter_mask.gtex");
    player.createDelayFun(maskDelay, handler(this, &FighterData::joinTextures, colors, mask));
}

void FighterData::onPicture(const Value& bitmap)
{
    // The picture may arrive after the step around read has returned, so this opens a step of its
    // own. That also ignores a picture that arrives after Release.
    step([&] {
        prePareTextureDataOK(make<gpu::Texture>(*bitmap.as<Bitmap>()->picture));
        if (!player.getReleaseFighterBmd())
            fTextureBmd = bitmap;
    });
}

void FighterData::joinTextures(const Ref<gpu::Texture>& colors, const Ref<gpu::Texture>& mask)
{
    step([&] { prePareTextureDataOK(player.createTextureCopyChannel(*colors, *mask)); });
}

void FighterData::prePareTextureDataOK(const Ref<gpu::Texture>& texture)
{
    // Comes before createMainMaterial, which looks up the texture of each frame in
    // totalTextureObj.
    totalTextureObj = player.createTextureList(texture, kivXml);
    createMainMaterial();
    const auto actions = required(JSONData, "actionData");
    for (const auto& [name, action] : actions.fields())
        if (const auto type = action["type"])
            actTypeObj.try_emplace(type.toText(), name.toText());
    ActionData::prepare(actions, *this);
    markComplete();
}

void FighterData::createMainMaterial()
{
    // The two lists run in parallel: the sheet at an index takes its file name from the same index
    // of the other list.
    const auto mainBmdList = required(JSONData, "mainBmdList"), fileNameList = required(JSONData, "bmdResfileList");
    std::size_t count = 0;
    for (const auto& [index, name] : mainBmdList.fields()) {
        const auto bmdName = name.toText();
        if (units.contains(bmdName))
            continue;
        const auto frames = required(JSONData, bmdName + "_rectList");
        // Counted over all sheets and before the frames are made: sheets of 12000 and 9000 frames
        // throw at the second, with 21000.
        count += frames.size();
        if (count > mostFrames)
            throw Error("too many frames");
        // The sheet is entered in `units` before its frames are made, because a mirrored frame
        // looks up its source there. The source must therefore come earlier in the list than its
        // mirror.
        for (auto& made = units[bmdName]; const auto& frame : frames.items()) {
            const auto unit = createSmallBmdUnit(frame, bmdName, fileNameList[index].toText());
            made.try_emplace(unit->index, unit); // of two with the same index, the first counts
        }
    }
}

Ref<SmallUnit> FighterData::createSmallBmdUnit(
    const Value& frame, const std::string& bmdName, const std::string& fileName) const
{
    const auto unit = make<SmallUnit>();
    unit->index = frame["index"].otherwise(1).toInt();
    if (unit->index >= 0) {
        // File name "fighter" and index 1 give "fighter/fighter1", the name of the picture in the
        // atlas.
        const auto name = fileName + '/' + fileName + std::to_string(unit->index);
        unit->texture = Ref<gpu::Texture>(totalTextureObj[name].as<gpu::Texture>());
        unit->basePoint = simpleCalc::toPoint(frame["basePoint"], getBasePoint());
        unit->scaleX = frame["scaleX"].otherwise(1).toNumber(1);
        unit->scaleY = frame["scaleY"].otherwise(1).toNumber(1);
        unit->areas = EffectAreas::read(frame, getEffectAreas());
        return unit;
    }
    // Negated as a double, because the lowest int has no positive counterpart and negating it as
    // an int would overflow. Index -3 leads to frame 3.
    const Value sourceIndex = -double(unit->index);
    const auto source = getResSmallUnit(bmdName, sourceIndex.toInt());
    if (!source)
        throw Error("can't find obj which index is " + sourceIndex.toText());
    unit->texture = source->texture;
    unit->basePoint = source->basePoint;
    // Only the horizontal scale changes sign, so a source scaled by 1.5 gives -1.5. Texture, base
    // point and areas are those of the source, and the mirror's own values in the description are
    // not read.
    unit->scaleX = -source->scaleX;
    unit->scaleY = source->scaleY;
    unit->areas = source->areas;
    return unit;
}

Ref<SmallUnit> FighterData::getResSmallUnit(const std::string& bmdName, int index) const
{
    if (const auto found = units.find(bmdName); found != units.end())
        if (const auto unit = found->second.find(index); unit != found->second.end())
            return unit->second;
    return {};
}

std::string FighterData::getMotionName(const std::string& name) const
{
    if (const auto listed = JSONData[name]; listed.isList())
        return listed[0].toText();
    const auto typed = actTypeObj.find(name);
    return typed == actTypeObj.end() ? name : typed->second;
}

Point FighterData::getBasePoint() const
{
    // Without a value of its own, the point is the middle of the lower edge: a width of 100 and a
    // height of 150 give (50, 150).
    return simpleCalc::toPoint(JSONData["basePoint"], { getFighterWidth() * 0.5, double(getFighterHeight()) });
}

EffectAreas FighterData::getEffectAreas() const
{
    // The default body reaches from x -23 to 23 and from y -100 to 0, so it stands centred on the
    // fighter's position.
    return EffectAreas::read(JSONData, { { -60, 0 }, { -23, -100, 46, 100 }, { -50, -10, 100, 20 } });
}

void FighterData::useStandIn()
{
    // Relies on clearData having emptied `units`, since createMainMaterial skips a sheet whose
    // name is already there.
    JSONData = StandIn::fighterDescription();
    kivXml = StandIn::fighterAtlas;
    prePareTextureDataOK(StandIn::fighterTexture());
}

void FighterData::clearData()
{
    // The member is emptied before the textures are handed over, so getFighterResOK is already
    // false during the release.
    BattlePools::releaseData(std::exchange(totalTextureObj, {}));
    JSONData = fTextureBmd = {};
    kivXml.clear();
    units.clear();
    actTypeObj.clear();
}

}
