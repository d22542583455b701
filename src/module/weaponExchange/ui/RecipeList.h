#pragma once

#include "CPropIcon.h"
#include "module/weaponExchange/rules/EquipmentRecipe.h"
#include "toolkit/ScrollCanvas.h"

namespace game {

/** Shows each recipe as a row of icons and signs with a button. What the player lacks is dimmed. */
class RecipeList final : public Sprite {
public:
    RecipeList();

    /** Also scrolls to the top. */
    void show(const std::vector<EquipmentRecipe>& recipes);

    Signal<int> onChoice; // with the recipe's index

private:
    void showExchange(const EquipmentRecipe& recipe, int index);
    void showUpgrade(const EquipmentRecipe& recipe, int index);
    /** Shows the inputs and then the outputs, `pitch` apart, starting at `first`. */
    void showIcons(const EquipmentRecipe& recipe, Point first, double pitch);
    void showIcon(const RecipeEntry& entry, bool withAttributes, Point at, bool isLit);
    void paintSign(const Ref<Picture>& sign, double left, double top);
    void paintButton(const char* art, Point at, const EquipmentRecipe& recipe, int index);
    CPropIcon& GetPropIcon();

    void notePress(TouchEvent& event) { pressPoint = event.stage; }
    void noteRelease(TouchEvent& event);
    void choose(int index);

    const Point margin;
    const double viewHeight;
    const Ref<ScrollCanvas> scroller;
    const Ref<Picture> plus;
    const Ref<Picture> equals;
    const Ref<PorpIconParent> loader = make<PorpIconParent>();
    std::vector<Ref<CPropIcon>> propIconPool;
    std::size_t iconsInUse = 0;
    Point pressPoint;
    bool isDrag = false;
};

}
