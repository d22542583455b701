/*
 * Lays recipes out on a scrolling page, exchanges in two columns and upgrades one to a row. Each
 * call of `show` resets the page, paints signs and buttons onto it and places icons from a pool
 * that outlives the call. A touch on a button's area ends in `choose`, which passes the index on
 * unless the finger moved too far between press and release.
 */
#include "RecipeList.h"

#include "module/shell/lookUps.h"
#include "module/weaponExchange/constInfo/CWeaponExcConstinfo.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/placed.h"
#include "words/words.h"

#include <cmath>
#include <limits>

namespace game {

namespace {

constexpr int recipePitch = 110, iconTop = 45, signTop = 65;
constexpr int ingotsProp = 284; // the prop whose picture stands for ingots

Ref<Picture> signPicture(const char* sign)
{
    return BaseFun::createStrCacheBmd(sign, mainFormat(24), CWeaponExcConstinfo::PropNameFilters());
}

}

// Members are initialised in the order of their declaration, so `margin` must stay declared before
// `viewHeight`, and both before `scroller`.
RecipeList::RecipeList()
    : margin(ScreenFrame::offset())
    , viewHeight(ConstInfo::getInstance().STAGEH - 90 - 2 * margin.y)
    , scroller(make<ScrollCanvas>(Rectangle { 0, 60 + margin.y, ConstInfo::getInstance().STAGEW, viewHeight }))
    , plus(signPicture("+"))
    , equals(signPicture("="))
{
    add(scroller);
    // Only the distance between press and release decides whether a touch is a tap (see `noteRelease`).
    scroller->page->slack = std::numeric_limits<double>::infinity();
    scroller->page->onPress.add(handler(this, &RecipeList::notePress));
    scroller->page->onRelease.add(handler(this, &RecipeList::noteRelease));
}

void RecipeList::show(const std::vector<EquipmentRecipe>& recipes)
{
    const int count = static_cast<int>(recipes.size());
    // The first recipe decides the layout and height for the whole list, so one call must not mix
    // exchanges with upgrades.
    const bool hasColumns = count > 0 && !recipes.front().isUpgrade;
    // Five exchanges fill (5 + 1) / 2 = 3 rows, which gives 45 + 330 + 10 = 385.
    const double height = iconTop + recipePitch * (hasColumns ? (count + 1) / 2 : count) + 10;
    auto& page = scroller->reset({ 0, std::max(height, viewHeight + 5) });
    if (hasColumns)
        page.paintArt("CPublic_line_apart", { ConstInfo::getInstance().STAGEW / 2, 0, 0, height });

    iconsInUse = 0;
    for (int i = 0; i < count; ++i)
        hasColumns ? showExchange(recipes[i], i) : showUpgrade(recipes[i], i);
    // Icons beyond those in use leave the page but stay in the pool for a longer list. An empty
    // list takes them all off.
    for (auto i = iconsInUse; i < propIconPool.size(); ++i)
        propIconPool[i]->removeFromParent();
}

void RecipeList::showExchange(const EquipmentRecipe& recipe, int index)
{
    // Even indices go left and odd ones right: index 3 stands at 520 in the second row, 110 down.
    // The fixed signs fit two inputs and one output.
    const double left = index % 2 ? 520 : 60, top = recipePitch * (index / 2);
    showIcons(recipe, { left, top + iconTop }, 110);
    paintSign(plus, left + 78, top);
    paintSign(equals, left + 188, top);
    paintButton("CButton_exchange", { left + 335, top }, recipe, index);
}

/** The inputs are right-aligned against the equals sign. */
void RecipeList::showUpgrade(const EquipmentRecipe& recipe, int index)
{
    const double top = recipePitch * index;
    const auto inputs = static_cast<double>(recipe.inputs.size());
    // The first output lands at 560 for one to three inputs, which lets the equals sign stay at
    // 508. Two inputs start at 260 and stand at 260 and 410.
    showIcons(recipe, { 110 + 150 * (3 - inputs), top + iconTop }, 150);
    if (inputs >= 3)
        paintSign(plus, 213, top);
    if (inputs >= 2)
        paintSign(plus, 358, top);
    paintSign(equals, 508, top);
    if (recipe.outputs.size() == 2)
        paintSign(plus, 658, top);
    paintButton("CPublic_btn_LvUP_Red", { 805, top }, recipe, index);
}

void RecipeList::showIcons(const EquipmentRecipe& recipe, Point first, double pitch)
{
    auto at = first;
    for (const auto& input : recipe.inputs) {
        // Each input is lit by its own availability, the outputs only when the whole recipe is
        // possible.
        showIcon(input, recipe.isUpgrade, at, input.isAvailable());
        at.x += pitch;
    }
    for (const auto& output : recipe.outputs) {
        showIcon(output, recipe.isUpgrade, at, recipe.isPossible());
        at.x += pitch;
    }
}

void RecipeList::showIcon(const RecipeEntry& entry, bool withAttributes, Point at, bool isLit)
{
    auto& icon = GetPropIcon();
    icon.x = margin.x + at.x;
    icon.y = at.y;
    icon.alpha = isLit ? 1 : 0.5;
    const Value id = entry.isIngots() ? ingotsProp : entry.data["id"];
    icon.setPropNum(entry.isIngots() ? "" : entry.data["num"].toText());
    icon.setPropName(entry.isIngots() ? entry.text() : GetPropDesc(id, withAttributes));
    icon.propUrl(propKey(id), propRow(id)["toolPic"].toInt());
}

void RecipeList::paintSign(const Ref<Picture>& sign, double left, double top)
{
    scroller->page->paintPicture(sign, { margin.x + left, top + signTop });
}

void RecipeList::paintButton(const char* art, Point at, const EquipmentRecipe& recipe, int index)
{
    auto& page = *scroller->page;
    // Only the opacity depends on `isPossible`. The area is added either way, so listeners of
    // `onChoice` must expect recipes that are not possible.
    page.addArea(page.paintArt(art, { margin.x + at.x, at.y + signTop }, recipe.isPossible() ? 1 : 0.1),
        handler(this, &RecipeList::choose, index));
}

CPropIcon& RecipeList::GetPropIcon()
{
    if (iconsInUse == propIconPool.size())
        propIconPool.push_back(make<CPropIcon>(loader));
    const auto& icon = propIconPool[iconsInUse++];
    if (!icon->parent())
        scroller->page->add(icon);
    return *icon;
}

void RecipeList::noteRelease(TouchEvent& event)
{
    // Measured on the stage, so scrolling the page does not change it. A move by 6 and 8 is
    // exactly 10 and still a tap. `choose` reads the flag, so the release has to be handled before
    // it.
    isDrag = std::hypot(event.stage.x - pressPoint.x, event.stage.y - pressPoint.y) > 10;
}

void RecipeList::choose(int index)
{
    if (!isDrag)
        onChoice(index);
}

}
