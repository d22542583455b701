#pragma once

#include "game.h"
#include "runtime/core/Object.h"

namespace game {

/** A city that stays bright while the map is dimmed. */
struct MaskAreaItem {
    static constexpr const char* Type_show = "show";
    static constexpr const char* Type_click = "click";
    static constexpr const char* Type_mark = "mark";
    static constexpr const char* Type_keep = "keep";

    std::string type;
    // A box around the city, in scene units.
    int x = 0;
    int y = 0;
    int w = 0;
    int h = 0;
    std::string id; // the city's key
};

}
