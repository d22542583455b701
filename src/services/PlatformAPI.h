#pragma once

#include "game.h"

#include <map>
#include <string>

namespace game {

/** The client's one entry to the platform it runs on. */
class PlatformAPI {
public:
    static constexpr const char* RES_BASE = "base";
    static constexpr const char* RES_MISSION = "mission";

    struct PackList {
        const char* fileName;
        const char* cookieName; // under which the local store remembers its packs
    };
    /** The lists of resource packs. */
    static inline const std::map<std::string, PackList> RES_DATA {
        { RES_BASE, { "androidpackNew.cfg", "respackNew" } },
        { RES_MISSION, { "mission.cfg", "mission" } },
    };
};

}
