#pragma once

#include "CityTimer.h"

#include "module/citydetail/rules/ShownCity.h"
#include "toolkit/ButtonRow.h"
#include "toolkit/button.h"

namespace game {

/** The action buttons below a city's figures, and the countdown above them with its buttons. */
class CityButtons final : public Sprite {
public:
    using OnAction = Handler<const std::string&>;
    /** The button beside the countdown calls `onTimerAction`, all others `onAction`. */
    CityButtons(const OnAction& onAction, const OnAction& onTimerAction);

    /** `secondsToFight` is the wait until a special city can be attacked again; negative if there is none. */
    void show(const ShownCity& city, int secondsToFight);

private:
    Ref<button> addCornerButton(const char* action, const char* label);
    void showActions();
    void RefreshCountDown(int secondsToFight);
    void RefreshButtonFun(bool isTimeUp);
    void act(const char* action) { onAction(action); }
    void ClickSpeedUpButton() { onTimerAction(speedUp->name); }

    const OnAction onAction;
    const OnAction onTimerAction;
    ShownCity shown;
    const Ref<ButtonRow> actions = make<ButtonRow>(TextAlign::right);
    std::vector<Ref<button>> actionButtons;
    Ref<button> repair;
    Ref<button> upgrade;
    const Ref<button> speedUp = make<button>();
    const Ref<DisplayObject> timerBack;
    const Ref<CityTimer> timer = make<CityTimer>(24, true);
};

}
