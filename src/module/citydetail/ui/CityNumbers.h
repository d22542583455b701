#pragma once

#include "CityTimer.h"

#include "module/citydetail/rules/ShownCity.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/ValueBand.h"

namespace game {

/** A city's limits of workers and fighters, its research level and its levies. A tap on a line opens its help. */
class CityNumbers final : public TapCanvas {
public:
    using OnAction = Handler<const std::string&>;
    explicit CityNumbers(const OnAction& onAction);

    void RefreshNumHelp(const ShownCity& city);
    /** Shows the time left of a running research, or else the research level and its upgrade button. */
    void SRefreshCountDown();

private:
    void act(const char* action) { onAction(action); }
    void onResearchZero();

    const OnAction onAction;
    ShownCity shown;
    std::vector<Ref<ValueBand>> values;
    const Ref<DisplayObject> researchButton;
    const Ref<CityTimer> researchTimer = make<CityTimer>(22, false);
};

}
