#pragma once

#include "DrawForcesColor.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

/** The cities of one lord, or of one kind. */
struct Force {
    std::string name; // the uid of the world's lord + "_" + the `forceWord`
    std::string masterID;
    int colorH = -1; // hue in degrees; -1 for none
    std::uint32_t color = 0;
    std::vector<std::string> cityIDs; // the `cid` of each city
    std::vector<std::string> cityConfIDs; // the `id` of each city, in the table of cities
};

/** Gives each force of the shown world its own colour, so that a city's flag shows who holds it. */
class ForcesMap final : public Object {
public:
    static ForcesMap& getInstance() { return single<ForcesMap>(); }

    static constexpr std::uint32_t nobody = 0x666666; // the colour of cities without a lord

    /** Assigns colours for the cities of a lord's world. An empty uid, or "-1", means the player's own. */
    void AssignedColorValue(const Value& cities, const std::string& uid = "");
    bool isAssignedColor() const { return !ForcesInfoDict.empty(); }

    /** 0 for a city that no force holds. */
    std::uint32_t getForceColor(const std::string& cid) const;
    /** -1 for a city that no force holds. */
    int getForceColorH(const std::string& cid) const;

    // These two paint the lands of the cities with the given keys, in the colours of their forces.
    void DrawForcesMap(const Ref<Picture>& target, const std::vector<std::string>& cities,
        const std::vector<std::string>& more = {}) const;
    /** Returns nullopt without a picture, or when no force holds any of the cities. */
    std::optional<SmallForcesMap> DrawForcesMap_smap(const Ref<Picture>& target, const std::vector<std::string>& cities,
        const std::vector<std::string>& more = {}) const;

private:
    std::vector<ForceGroup> groupsAmong(std::vector<std::string> cities, const std::vector<std::string>& more) const;
    /** Identifies the city's holder, by its master or its kind; empty for an unknown kind. */
    static std::string forceWord(const Value& city);
    void collect(const Value& cities);
    void color();
    Force* find(const std::string& word);
    const Force* forceOf(const std::string& cid) const;

    OnlyOne<ForcesMap> onlyOne { BaseCfg::SINGLETON_MSG };
    std::string UID;
    std::map<std::string, Force> ForcesInfoDict; // by name
    std::map<std::string, std::string> forceColorInfoObj; // the force's name by the city's cid
};

}
