#pragma once

#include "game.h"
#include "runtime/display/Geometry.h"

namespace game {

/** The position of an element of the shop, for a stage of any size. */
struct ShopPlace {
    // The edge that it is measured from; `design` is the centred layout.
    enum class Direct { design, left, right, buttom };

    double tx = 0;
    double ty = 0;
    Direct direct = Direct::design;

    Point on(Point canvas) const
    {
        if (direct == Direct::right)
            return { canvas.x - tx, ty };
        if (direct == Direct::buttom)
            return { tx, canvas.y - ty };
        return { tx + (direct == Direct::design ? half(canvas.x - 960) : 0), ty };
    }
};

/** The elements that are drawn once. */
namespace CfgBackResource {
using enum ShopPlace::Direct;
constexpr ShopPlace mainback { 0, 60, left };
constexpr ShopPlace close { 5, 3, left };
constexpr ShopPlace moneyback { 371, 2, right };
constexpr ShopPlace hengxian { 20, 125 }; // the horizontal line below the tabs
constexpr ShopPlace shuxian { 525, 120 }; // the vertical line between the grid and the detail
constexpr ShopPlace jieshao { 35, 43, buttom }; // the help button
constexpr ShopPlace jieshaowenzi { 70, 40, buttom }; // the help button's text
}

/** The widgets that are redrawn when the screen changes. */
namespace CfgDisplayResource {
struct Row {
    const char* keyName;
    const char* label; // the key of its text
    ShopPlace place;
};

// Both in the order of the enums in `switchShop`.
constexpr Row pageTabs[] {
    { "tableshop", "shopShangcheng", { 145, 10 } },
    { "tablemyprop", "shopMyGoods", { 316, 10 } },
};
constexpr Row typeTabs[] {
    { "tabpropequipt", "tool_type_weap", { 45, 70 } },
    { "tabpropsonsum", "tool_type_tool", { 152, 70 } },
    { "tabpropeingot", "userMoney", { 290, 70 } },
    { "tabpropspecials", "special", { 397, 70 } },
};
/** The buttons that apply to a prop are placed in this order, from right to left. */
constexpr Row actions[] {
    { "shopbuy", "shopBuy", { 810, 135 } },
    { "propsale", "shopSell", { 810, 135 } },
    { "propuse", "shopUse", { 810, 135 } },
};
constexpr double actionStep = 120;

constexpr Row detailtitleback { "detailtitle", "propDetail", { 645, 70 } };
constexpr double detailTitleScale = 0.66;
constexpr ShopPlace curselectprop { 555, 135 };
constexpr ShopPlace bag { 35, 135 };
}

/** The amounts of money. */
namespace CfgRefreshPos {
constexpr ShopPlace gamemoney { 290, 10, ShopPlace::Direct::right };
constexpr ShopPlace usermoney { 120, 10, ShopPlace::Direct::right };
constexpr Point figureBox { 108, 30 };
}

}
