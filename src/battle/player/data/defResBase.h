#pragma once

#include "SmallUnit.h"

#include <map>

namespace game {

/**
 * The default pictures for shadow, blood, smoke, defence and dodge, for fighters without their own. Made at first use.
 */
class defResBase {
public:
    static constexpr const char* shadowName = "normal_shadowBmd";
    static constexpr const char* bloodName = "normal_bloodBmd";
    static constexpr const char* smokeName = "normal_smokeBmd";
    static constexpr const char* defenseName = "normal_defenseBmd";
    static constexpr const char* dodgeName = "normal_dodgeBmd";

    /** Looks up the entry's "resName" and, for blood and smoke, its "rectIndex". Null if there is no such frame. */
    Ref<SmallUnit> getDefaultRes(const Value& entry);
    void Release() { frames.clear(); }

private:
    std::map<std::size_t, Ref<SmallUnit>> frames; // by their row in the table of frames
};

}
