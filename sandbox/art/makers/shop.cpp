/*
 * Paints four advice panels and saves each as a PNG, three for the shop and one about becoming a
 * VIP. Everything is placed sideways from the panel's middle line, so one routine serves both
 * panel sizes.
 */
#include "Output.h"
#include "makers.h"
#include "runtime/art/Emblem.h"
#include "runtime/art/Pen.h"
#include "runtime/art/Recipes.h"
#include "runtime/art/Style.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

/** A panel with a title, a row of emblems and two lines of advice. */
Ref<Picture> paintAdvice(
    Point size, const char* title, std::array<const char*, 3> emblems, std::array<const char*, 2> lines)
{
    const auto picture = make<Picture>(size.x, size.y);
    Pen pen(*picture);
    drawRecipe(pen, { record({ { "draw", "panel" } }), size.x, size.y, 1, 0 });
    const double middle = size.x / 2;
    pen.writing(title, { middle - 100, 34, 200, 44 }, clearFont).fill(paleGold);
    // Three emblems of 92 with gaps of 12 fill 300 units around the middle: on a panel 380 wide
    // they start at 40, 144 and 248, and the last ends at 340.
    double x = middle - 150;
    for (const auto* emblem : emblems)
        drawEmblem(pen, emblem, { std::exchange(x, x + 104), 104, 92, 92 });
    // Heights are fixed: the second line ends at 292, so a panel must be taller than that.
    double y = 226;
    for (const auto* line : lines)
        pen.writing(line, { middle - 150, std::exchange(y, y + 42), 300, 24 }, clearFont).fill(white);
    return picture;
}

}

void makeShop(const Output& output)
{
    constexpr Point help { 380, 340 };
    output.save("res/showpic/shop/shop0.png",
        *paintAdvice(
            help, "神兵利器", { "swords", "helmet", "fan" }, { "点击左侧物品查看详情", "装备能让武将更加强大" }));
    output.save("res/showpic/shop/shop1.png",
        *paintAdvice(help, "美酒灵丹", { "jar", "gourd", "book" }, { "点击左侧物品查看详情", "药酒可以恢复武将体力" }));
    output.save("res/showpic/shop/shop2.png",
        *paintAdvice(
            help, "每日特惠", { "gift", "coin", "ingot" }, { "点击左侧物品查看详情", "特惠物品每日都有折扣" }));
    output.save("res/vip/vip0.png",
        *paintAdvice({ 560, 400 }, "成为贵宾", { "ingot", "jadeSeal", "star" },
            { "充值六元即可成为贵宾", "等级越高特权也就越多" }));
}

}
