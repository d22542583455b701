#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

/** The paths of the game's pictures and battle data. A downloaded copy is preferred to the delivered one. */
class Resource final : public Object {
public:
    static Resource& getInstance() { return single<Resource>(); }

    static constexpr const char* RES_ROOT_PATH = "res/";

    // Kinds.
    static constexpr const char* RESTYPE_HEROHEAD_BIG = "heroheadbig";
    static constexpr const char* RESTYPE_HEROHEAD = "herohead";
    static constexpr const char* RESTYPE_HEROHEAD_MINI = "heroheadmini";
    static constexpr const char* RESTYPE_TOOLPIC = "toolpic";
    static constexpr const char* RESTYPE_CITY = "city";
    static constexpr const char* RESTYPE_CITY_BIG = "citybig";
    static constexpr const char* RESTYPE_HERO_NAME = "heroname";
    static constexpr const char* RESTYPE_CITY_NAME = "cityname";
    static constexpr const char* RESTYPE_FIGHTER = "fighter";
    static constexpr const char* RESTYPE_SCENE = "scene";

    std::string SAVE_PATH() const;
    std::string LOCAL_PATH() const;

    /** The address to load. */
    std::string GetTruePath(const std::string& path) const;

    // Each accepts only the kinds that belong to it, and returns an empty text for any other.
    std::string GetHeroHeadPath(std::string_view kind, int id) const;
    std::string GetToolPicPath(std::string_view kind, int id) const;
    std::string GetHeroNamePath(std::string_view kind, int id) const;
    std::string GetCityNamePath(std::string_view kind, int id) const;
    std::string GetCityPicHeadPath(std::string_view kind, int level, int cityType) const;

    // Folders. A folder that lacks one of the files is skipped.
    std::string GetFighterPath(
        std::string_view kind, int id, int fallbackID, const std::vector<std::string>& files = {}) const;
    std::string GetScenePath(std::string_view kind, int id, const std::vector<std::string>& files = {}) const;

private:
    OnlyOne<Resource> onlyOne { "Resource is singleton!" };
};

}
