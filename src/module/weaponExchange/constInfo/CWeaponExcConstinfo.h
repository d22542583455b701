/*
 * Holds the names that tie the exchange screen to its command and proxy, the layout of the fixed
 * controls, and the text styles of the prop icons. The word in `close` is both a control's key and
 * an order, so the screen can compare a tapped control's name with it.
 */
#pragma once

#include "runtime/display/GlowFilter.h"
#include "toolkit/LayoutRow.h"
#include "toolkit/MainFont.h"

namespace game {

namespace CWeaponExcConstinfo {

constexpr auto proxy = "weaponExcProxy";
constexpr auto command = "weaponExcCommand";

// Orders for the command.
constexpr auto close = "close";
// The command compares these with the name of the controller's current logic.
constexpr auto exchange = "exchangeWeapon";
constexpr auto update = "updateWeapon";

// RefreshUI finds the tab bar by this key.
constexpr auto mainSelect = "mainSelect";

inline std::vector<LayoutRow> UIConfig()
{
    // The labels must keep the order of CWeaponExchange's recipe lists, because the selected tab's
    // number is the index into them.
    const TabBarConfig mainSelectConfig {
        .type = "shoptable", .noselectstr = { "装备兑换", "装备升级" }, .jiangex = -5, .openArea = { .top = 10 }
    };
    return {
        { .type = "selectTab",
            .key = mainSelect,
            .x = 140,
            .y = 10,
            .refresh = true,
            .mouse = true,
            .config = mainSelectConfig },
        { .type = "add",
            .className = "CDsp_But_Return",
            .key = close,
            .x = 5,
            .y = 3,
            .nopianyi = true,
            .mouse = true },
        { .type = "draw", .className = "CPublic_bk_black", .y = 60, .w = 960, .h = 560 },
    };
}

// Returned by value, so an icon can change the alignment of its own copy.
inline TextFormat PropTextformat() { return mainFormat(18); }
// Used for the counts as well as the names.
inline Filters PropNameFilters() { return { make<GlowFilter>(0x000000, 3, 10) }; }

}

}
