#pragma once

#include "CityTimer.h"

#include "module/citydetail/ShownCity.h"
#include "toolkit/ButtonRow.h"
#include "toolkit/button.h"

namespace game {

/** The row of actions below a city, and above it its count-down with the buttons that belong to it. */
class CityButtons final : public Sprite {
public:
    using OnAction = Handler<const std::string&>;
    /** The button beside the count-down tells `onTimerAction`, all others `onAction`. */
    CityButtons(const OnAction& onAction, const OnAction& onTimerAction);

    /** The seconds are those of the wait for a special city; below 0 when there is none. */
    void show(const ShownCity& city, int secondsToFight);

    int countDownTime = -1; // the seconds from which the count-down has started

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
