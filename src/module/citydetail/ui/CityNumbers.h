#pragma once

#include "CityTimer.h"

#include "module/citydetail/ShownCity.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/ValueBand.h"

namespace game {

/** A city's places for work and war, its research and its levies. A tap on a line asks for its help. */
class CityNumbers final : public TapCanvas {
public:
    using OnAction = Handler<const std::string&>;
    explicit CityNumbers(const OnAction& onAction);

    void RefreshNumHelp(const ShownCity& city);
    /** The time left of a research, or else its level and the button that raises it. */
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
