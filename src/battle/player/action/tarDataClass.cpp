/*
 * Places the areas of attacked fighters on the stage and combines them over all targets of an
 * action.
 */
#include "tarDataClass.h"

namespace game {

namespace {

/** Unlike `Rectangle::joined`, this includes empty rectangles. */
Rectangle combineRect(const Rectangle& a, const Rectangle& b)
{
    const double x = std::min(a.x, b.x), y = std::min(a.y, b.y);
    // The size comes from the outer edges: x 0 with width 10 and x 30 with width 5 give x 0 with
    // width 35.
    return { x, y, std::max(a.x + a.width, b.x + b.width) - x, std::max(a.y + a.height, b.y + b.height) - y };
}

}

singleTarget::singleTarget(std::string tag, Point nowXY, const EffectAreas& areas)
    : EffectAreas(areas)
    , tag(std::move(tag))
    , nowXY(nowXY)
{
    // Generic because `effectPos` is handled like the rectangles: only the position shifts, and
    // sizes stay.
    const auto place = [&](auto& area) {
        area.x += nowXY.x;
        area.y += nowXY.y;
    };
    place(effectPos);
    place(effectRect);
    place(effectBottom);
}

const singleTarget* tarDataClass::getTargetData(int index) const
{
    return index >= 0 && index < targetNum() ? &tarDataList[index] : nullptr;
}

std::optional<Point> tarDataClass::getEffectPos(Side side) const
{
    std::optional<Point> kept;
    // The comparison is strict, so of several targets at the same x the first is kept.
    for (const auto& target : tarDataList)
        if (!kept || (side == Side::left ? kept->x > target.effectPos.x : kept->x < target.effectPos.x))
            kept = target.effectPos;
    return kept;
}

std::optional<Rectangle> tarDataClass::total(Rectangle EffectAreas::*area) const
{
    std::optional<Rectangle> all;
    // Starts with the first target's area, since an empty rectangle at the origin would stretch
    // the result.
    for (const auto& target : tarDataList)
        all = all ? combineRect(target.*area, *all) : target.*area;
    return all;
}

}
