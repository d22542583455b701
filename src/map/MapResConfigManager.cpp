/*
 * Turns ground descriptions into tile records and serves tile pictures from one atlas. `parse`
 * replaces the current layout, whereas `parseAllMap` keeps adding names until `parseAllClear`.
 * Both skip the scene's size through `tilesOf`.
 */
#include "MapResConfigManager.h"

#include "runtime/gpu/Atlas.h"

namespace game {

namespace {

/** All fields of the description but the size of the scene. */
std::vector<Field> tilesOf(const Value& description)
{
    auto fields = description.fields();
    std::erase_if(fields, [](const Field& field) { return field.name == "width" || field.name == "height"; });
    return fields;
}

}

MapResConfigManager::MapResConfigManager() = default;
MapResConfigManager::~MapResConfigManager() = default;

void MapResConfigManager::parse(const Value& description)
{
    // A size that can't be read becomes NaN instead of 0, so it can't pass for a real size.
    constexpr double none = std::numeric_limits<double>::quiet_NaN();
    curWidth = description["width"].toNumber(none);
    curHeight = description["height"].toNumber(none);
    mapResArr.clear();
    for (const auto& [key, entry] : tilesOf(description)) {
        const auto tile = make<MapVo>();
        tile->parse(entry);
        // The key comes from the enclosing record, so `MapVo::parse` can't set it.
        tile->key = key.toText();
        mapResArr.push_back(tile);
    }
}

void MapResConfigManager::parseAllMap(const Value& description)
{
    for (const auto& [key, entry] : tilesOf(description))
        if (auto name = entry["name"].toText(); std::ranges::find(mapAllResArr, name) == mapAllResArr.end())
            mapAllResArr.push_back(std::move(name));
}

void MapResConfigManager::setupAtlas(std::string_view texture, std::string_view description)
{
    if (atlas)
        return;
    // If the texture can't be read, `atlas` stays null: lookups return null and a later call tries
    // again.
    if (const auto whole = gpu::Texture::read(texture))
        atlas = make<gpu::Atlas>(whole, description);
}

Ref<gpu::Texture> MapResConfigManager::getTextuerWithName(const std::string& name) const
{
    return atlas ? atlas->picture(name) : Ref<gpu::Texture>();
}

}
