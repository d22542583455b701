/*
 * Loads, keeps and frees the map's resources in ResData, where an entry's type decides how it is
 * fetched and whether it is freed. InitRes requests what is lacking; each answer, good or bad,
 * passes through take, and the last one triggers endLoad, which fills the city tables and runs the
 * callback. mapResLoad has to come after that, since it reads the chapter files from ResData; its
 * tiles arrive through onTile and onNoTile. IsLoadRes and isRun decide whether a late answer still
 * counts.
 */
#include "CCityDB.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "map/MapResConfigManager.h"
#include "runtime/data/ByteArray.h"
#include "runtime/data/Json.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"

namespace game {

namespace {

// Without a record there is no point at all, so a caller can tell a missing city from one at 0, 0.
std::optional<Point> readPoint(const Value& record, const char* x, const char* y)
{
    if (!record)
        return {};
    return Point { double(record[x].toInt()), double(record[y].toInt()) };
}

}

// An entry whose `pow` is false may fail without spoiling the load: it still succeeds without
// cityextend.cfg, but not without citypos.cfg. Keys of art are class names, the others are paths.
CCityDB::CCityDB()
    : ResData {
        { Load_Xml_City, { Kind::text, true } },
        { Load_Pos_City, { Kind::text, true } },
        { Load_Extend_City, { Kind::text, false } },
        { Load_Bmd_Flag, { Kind::art, false } },
        { Load_Bmd_Flagstick, { Kind::art, false } },
        { Load_Bmd_Icon_Tax, { Kind::art, false } },
        { Load_Bmd_Icon_LvUp, { Kind::art, false } },
        { Load_Bmd_Icon_War, { Kind::art, false } },
        { Lib_Sp_Icon_Appoint, { Kind::art, true } },
        { Lib_Sp_Icon_Spy, { Kind::art, true } },
        { Lib_Sp_Icon_Look, { Kind::art, true } },
        { Lib_Sp_Icon_Gen, { Kind::art, true } },
        { Lib_Sp_Bk_Name, { Kind::art, true } },
        { Lib_Sp_Icon_CanAttack, { Kind::art, true } },
        { Load_Bmd_MapViewSourceGTEX, { Kind::bytes, true } },
        { Load_Bmd_MapViewSourceXNL, { Kind::text, true } },
    }
{
}

std::string CCityDB::mapViewUrl(int chapter)
{
    return LOAD_MAP_CONFIG_PATH + ("mapView" + std::to_string(chapter)) + ".json";
}

void CCityDB::addMapFiles()
{
    const bool isHigh = ConstInfo::getInstance().HighQuality();
    // try_emplace leaves an existing entry alone, so large files from an earlier load survive a
    // second InitRes.
    ResData.try_emplace(isHigh ? Load_Map_All_GTEX : Load_Map_S_All_GTEX, Resource { Kind::bytes, true });
    ResData.try_emplace(isHigh ? Load_Map_All_XML : Load_Map_S_All_XML, Resource { Kind::text, false });
    for (int chapter = 1; chapter <= MAX_CHAPTER; ++chapter)
        ResData.try_emplace(mapViewUrl(chapter), Resource { Kind::text, true });
}

void CCityDB::InitRes(const Handler<bool>& callback)
{
    if (IsLoadRes)
        return;
    // Must be set before the first load, because take drops answers while IsLoadRes is false.
    IsLoadRes = hasInit = true;
    addMapFiles();
    MapResConfigManager::instance().parseAllClear();
    ReleaseRes();
    InitCallBackFun = callback;
    std::vector<std::string> awaited;
    for (auto& [key, resource] : ResData) {
        // Large files that are still in memory count as done. The other states are reset here,
        // before the first load, because take ends the whole load as soon as all states are true,
        // and a failed entry keeps its true state through ReleaseRes.
        resource.state = resource.type == Kind::bytes && resource.hasData();
        if (!resource.state)
            awaited.push_back(key);
    }
    for (const auto& key : awaited)
        load(key);
    // If the last answer came during the loop above, endLoad has already hidden the tip, and
    // showing it now would leave it up.
    if (IsLoadRes)
        ShowLoadingTip(LanguageInfo::text("map_loading"));
}

void CCityDB::load(const std::string& key)
{
    const auto type = ResData.at(key).type;
    // Art is created by class name without a request, so take runs before this call returns.
    if (type == Kind::art)
        return take(key, BaseFun::GetObjByClassName(key));
    const auto* answer = type == Kind::text ? CNetItem::TYPE_TEXT
        : type == Kind::bytes               ? CNetItem::TYPE_BINARY
                                            : CNetItem::TYPE_PHOTO;
    LoadURL(
        make<WebRequest>(key), answer, handler(this, &CCityDB::onLoaded, key), handler(this, &CCityDB::onFailed, key));
}

void CCityDB::take(const std::string& key, const Value& data)
{
    // Drops answers that arrive after release, or after the load has ended.
    if (!IsLoadRes)
        return;
    auto& resource = ResData.at(key);
    // Text is parsed as JSON unless its key contains .xml: cityres.cfg and mapView1.json are
    // parsed, mapAll.xml stays as it came.
    const bool isJson = resource.type == Kind::text && key.find(".xml") == std::string::npos;
    resource.data = isJson ? readJson(data.text()) : data;
    // Set after a failure too, so that one missing file can't keep the load from ending.
    resource.state = true;
    if (std::ranges::all_of(ResData, [](const auto& row) { return row.second.state; }))
        endLoad();
}

void CCityDB::endLoad()
{
    IsLoadRes = false;
    HideLoadingTip();
    hasInit = isAllResReady
        = std::ranges::all_of(ResData, [](const auto& row) { return row.second.hasData() || !row.second.pow; });
    if (isAllResReady) {
        cityResData = GetResData(Load_Xml_City);
        cityPosData = GetResData(Load_Pos_City);
        cityExtendData = GetResData(Load_Extend_City);
    }
    // Comes last, so that the callback finds the flags and tables already set.
    InitCallBackFun(isAllResReady);
}

void CCityDB::ReleaseRes()
{
    HideLoadingTip();
    for (auto& [key, resource] : ResData) {
        // Large textures and tiles stay in memory, which spares the next InitRes from requesting
        // them again.
        if (resource.type == Kind::bytes || !resource.hasData())
            continue;
        if (auto* picture = resource.data.as<Picture>())
            picture->free();
        resource.data = {};
        resource.state = false;
    }
}

void CCityDB::release()
{
    // Cleared even if the map isn't running, so that take ignores answers still under way.
    hasInit = IsLoadRes = false;
    // Only the first call after initBmd goes on; a repeated one stops here.
    if (!std::exchange(isRun, false))
        return;
    ReleaseRes();
    cityData = cityFixedData = genConData = genData = cityResData = {};
    isAllResReady = false;
}

void CCityDB::mapResLoad()
{
    auto& ground = MapResConfigManager::instance();
    for (int chapter = 1; chapter <= MAX_CHAPTER; ++chapter)
        ground.parseAllMap(GetResData(mapViewUrl(chapter)));
    for (const auto& name : ground.mapAllResArr) {
        const auto path = LOAD_MAP_CONFIG_PATH + name;
        // The entry must exist before the request, because onTile looks it up with at(), which
        // throws for an unknown key.
        ResData.insert_or_assign(path, Resource { Kind::bytes, false });
        LoadURL(make<WebRequest>(path), CNetItem::TYPE_BINARY, handler(this, &CCityDB::onTile, path),
            handler(this, &CCityDB::onNoTile, path));
    }
}

void CCityDB::onTile(const std::string& path, const Value& data, const Ref<WebRequest>&)
{
    if (!isRun)
        return;
    ResData.at(path) = { Kind::bytes, false, true, data };
    const auto& tiles = MapResConfigManager::instance().mapResArr;
    for (const auto& tile : tiles)
        if (LOAD_MAP_CONFIG_PATH + tile->getResName() == path)
            tile->isLoad = true;
    // With the last tile in, endLoad checks ResData anew and runs the callback of InitRes again.
    if (std::ranges::all_of(tiles, [](const auto& tile) { return tile->isLoad; }))
        endLoad();
}

void CCityDB::onNoTile(const std::string& path)
{
    // Ends the tile without data. As it isn't required, endLoad doesn't count it as a failure.
    if (isRun)
        ResData.at(path) = { Kind::bytes, false, true };
}

Value CCityDB::GetResData(const std::string& key) const
{
    const auto found = ResData.find(key);
    return found == ResData.end() ? Value() : found->second.data;
}

std::string_view CCityDB::GetResBytes(const std::string& key) const
{
    const auto found = ResData.find(key);
    if (found == ResData.end())
        return {};
    // Taken by reference, since the returned view points into the stored content and not into a
    // copy.
    const auto& data = found->second.data;
    if (const auto* bytes = data.as<ByteArray>())
        return bytes->bytes;
    return data.text();
}

CityPicture CCityDB::GetCityBmd(const std::string& typeKey, const std::string& picKey) const
{
    // The city's own entry in cityextend.cfg wins over the picture for its level. Without either
    // name the picture is null, but the record under typeKey is still returned.
    const auto name = cityExtendData[typeKey]["res"].otherwise(cityResData[picKey]["res"]).toText();
    return { name.empty() ? Ref<DisplayObject>() : BaseFun::GetObjByClassName(name), cityResData[typeKey] };
}

std::optional<Point> CCityDB::GetCityFlagPos(const std::string& picKey) const
{
    return readPoint(cityResData[picKey], "fx", "fy");
}

std::optional<Point> CCityDB::GetCityPos(const std::string& typeKey) const
{
    return readPoint(cityPosData[typeKey], "x", "y");
}

std::optional<Point> CCityDB::GetCityArea(const std::string& typeKey) const
{
    return readPoint(cityPosData[typeKey], "w", "h");
}

Ref<DisplayObject> CCityDB::getStateIcon(int state) const
{
    static const std::map<int, const char*> StateIconData {
        { State_War, Load_Bmd_Icon_War },
        { State_LvUp, Load_Bmd_Icon_LvUp },
        { State_Tax, Load_Bmd_Icon_Tax },
        { State_Appoint, Lib_Sp_Icon_Appoint },
        { State_Spy, Lib_Sp_Icon_Spy },
        { State_canAttact, Lib_Sp_Icon_CanAttack },
    };
    const auto key = StateIconData.find(state);
    return Ref<DisplayObject>(key == StateIconData.end() ? nullptr : GetResData(key->second).as<DisplayObject>());
}

}
