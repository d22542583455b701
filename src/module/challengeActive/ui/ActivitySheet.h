#pragma once

#include "module/challengeActive/rules/ActivityRules.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** The details of one activity, painted once. Until `fill` it shows only empty rows. */
class ActivitySheet final : public TapCanvas {
public:
    ActivitySheet();

    /** `index` is the activity's index within its kind. */
    void fill(const ActivityKind& kind, std::size_t index, const ActivityTerms& terms, const Handler<>& onCostTap);
};

}
