#pragma once

#include "toolkit/Countdown.h"

namespace game {

/** A countdown in hours, minutes and seconds. It is invisible while stopped, and takes no touches. */
class CityTimer final : public Sprite {
public:
    CityTimer(double textSize, bool hasHourglass);

    /** With 0 seconds, `onZero` fires within this call. A paused timer only shows the time. */
    void start(int seconds, bool isPaused = false);
    void stop() { removeAll(); }

    Signal<> onZero;

private:
    void onTimeUp(const Weak<Countdown>& view);

    const double textSize;
    const bool hasHourglass;
};

}
