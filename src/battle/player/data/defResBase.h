#pragma once

#include "SmallUnit.h"

#include <map>

namespace game {

/** The shadow, blood, smoke, and marks of defence and dodging, for fighters that bring none. Each is made at first use.
 */
class defResBase {
public:
    static constexpr const char* shadowName = "normal_shadowBmd";
    static constexpr const char* bloodName = "normal_bloodBmd";
    static constexpr const char* smokeName = "normal_smokeBmd";
    static constexpr const char* defenseName = "normal_defenseBmd";
    static constexpr const char* dodgeName = "normal_dodgeBmd";

    /** By the entry's "resName" and, for blood and smoke, its "rectIndex". Nothing when there is no such frame. */
    Ref<SmallUnit> getDefaultRes(const Value& entry);
    void Release() { frames.clear(); }

private:
    std::map<std::size_t, Ref<SmallUnit>> frames; // by their row in the table of frames
};

}
