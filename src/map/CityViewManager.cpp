/*
 * Fills the table of cities from the configuration and looks up pictures in the atlas.
 * `initResource` has to run before pictures are requested: until then `findResource` returns null
 * and `getResource` throws.
 */
#include "CityViewManager.h"

#include "module/map/CCityDB.h"
#include "runtime/gpu/Atlas.h"

namespace game {

CityViewManager::CityViewManager() = default;
CityViewManager::~CityViewManager() = default;

void CityViewManager::parseMapVo(const Value& cities)
{
    if (isParse)
        return;
    for (const auto& [name, facts] : cities.fields()) {
        const auto key = name.toText();
        if (key.find("city") == std::string::npos)
            continue;
        const auto id = CityVo::getID(key);
        auto city = cityVoHashMap.get(id);
        // A city that is already listed is filled in rather than replaced, so references to it
        // held elsewhere stay valid.
        if (!city)
            cityVoHashMap.put(id, city = make<CityVo>());
        city->parse3(facts, key);
    }
    // Handlers of `onComplete` see `isComplete` set, but `isParse` still false.
    isComplete = true;
    onComplete();
    isParse = true;
}

void CityViewManager::initResource()
{
    disposeResource();
    const auto& files = CCityDB::getInstance();
    // If the texture cannot be read, `atlas` stays null and lookups behave as for unknown names.
    if (const auto whole = gpu::Texture::read(files.GetResBytes(CCityDB::Load_Bmd_MapViewSourceGTEX)))
        atlas = make<gpu::Atlas>(whole, files.GetResBytes(CCityDB::Load_Bmd_MapViewSourceXNL));
}

Ref<gpu::Texture> CityViewManager::findResource(const std::string& name) const
{
    return atlas ? atlas->picture(name) : Ref<gpu::Texture>();
}

Ref<gpu::Texture> CityViewManager::getResource(const std::string& name) const
{
    const auto found = findResource(name);
    if (!found)
        throw Error("没有资源:" + name);
    return found;
}

std::vector<Ref<gpu::Texture>> CityViewManager::getResourceAtlas(std::string_view prefix) const
{
    return atlas ? atlas->pictures(prefix) : std::vector<Ref<gpu::Texture>>();
}

void CityViewManager::disposeResource()
{
    if (atlas)
        atlas->dispose();
    atlas = nullptr;
}

}
