#pragma once

#include "battle/player/data/SmallUnit.h"

namespace game {

/** A fighter that is attacked: where it stands, and where on the stage it can be hit. */
struct singleTarget : EffectAreas {
    /** The areas are given as seen from its place. */
    singleTarget(std::string tag, Point nowXY, const EffectAreas& areas);

    std::string tag;
    Point nowXY;
};

/** The targets of one action. Without any, there are no answers. */
struct tarDataClass {
    enum class Side { left, right };

    std::vector<singleTarget> tarDataList;

    int targetNum() const { return static_cast<int>(tarDataList.size()); }
    const singleTarget* getTargetData(int index) const;
    /** The outermost on that side. */
    std::optional<Point> getEffectPos(Side side = Side::left) const;
    std::optional<Rectangle> getTotalRect() const { return total(&EffectAreas::effectRect); }
    std::optional<Rectangle> getTotalBottom() const { return total(&EffectAreas::effectBottom); }

private:
    std::optional<Rectangle> total(Rectangle EffectAreas::*area) const;
};

}
