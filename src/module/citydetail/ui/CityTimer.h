#pragma once

#include "toolkit/Countdown.h"

namespace game {

/** Hours, minutes and seconds that run out. It shows nothing while it is stopped, and takes no touches. */
class CityTimer final : public Sprite {
public:
    CityTimer(double textSize, bool hasHourglass);

    /** Without any seconds, `onZero` comes within this call. */
    void start(int seconds);
    void stop() { removeAll(); }

    Signal<> onZero;

private:
    void onTimeUp(const Weak<Countdown>& view);

    const double textSize;
    const bool hasHourglass;
};

}
