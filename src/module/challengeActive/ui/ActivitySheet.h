#pragma once

#include "module/challengeActive/ActivityRules.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** All that is shown of one activity, painted once. A new one has only its empty rows. */
class ActivitySheet final : public TapCanvas {
public:
    ActivitySheet();

    /** `place` counts from 0 among the activities of the kind. */
    void fill(const ActivityKind& kind, std::size_t place, const ActivityTerms& terms, const Handler<>& onCostTap);

private:
    void addExplanation(const std::string& markup);
};

}
