#pragma once

#include "battle/player/data/SmallUnit.h"

namespace game {

/** A fighter that is attacked: where it stands, and where on the stage it can be hit. */
struct singleTarget : EffectAreas {
    /** `areas` is relative to `nowXY`. */
    singleTarget(std::string tag, Point nowXY, const EffectAreas& areas);

    std::string tag;
    Point nowXY;
};

/** The targets of one action. If there are none, the getters return null or no value. */
struct tarDataClass {
    enum class Side { left, right };

    std::vector<singleTarget> tarDataList;

    int targetNum() const { return static_cast<int>(tarDataList.size()); }
    const singleTarget* getTargetData(int index) const;
    /** The leftmost or rightmost `effectPos` of all targets. */
    std::optional<Point> getEffectPos(Side side = Side::left) const;
    std::optional<Rectangle> getTotalRect() const { return total(&EffectAreas::effectRect); }
    std::optional<Rectangle> getTotalBottom() const { return total(&EffectAreas::effectBottom); }

private:
    std::optional<Rectangle> total(Rectangle EffectAreas::*area) const;
};

}
