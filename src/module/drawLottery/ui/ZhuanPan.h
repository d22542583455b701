#pragma once

#include "app/BasePatterns.h"

namespace game {

/** The prize wheel. Its pointer speeds up, turns some laps, slows down and stops on the sector `whitchBox`. */
class ZhuanPan final : public Sprite {
public:
    static constexpr auto STOP = "stop"; // event

    ZhuanPan();

    // Set these before each `start`; they are reset when the wheel stops.
    int whitchBox = -1; // the sector to stop on
    int minQuanshu = 0; // laps before it may stop there
    int maxQuanshu = 0; // the lap at which it stops, whatever the sector

    void start();
    /** Ends a spin without the `STOP` event. Also called on removal from the stage. */
    void release();

    /** The sector under the pointer, from 0 to 5. */
    int sector() const;

private:
    void run();
    void countLap(int now);
    void stop();

    Ref<DisplayObject> zhuanqq; // the pointer
    std::vector<Ref<DisplayObject>> shanArr; // the highlight of each sector
    int speed = 0; // degrees per tick
    int nowQuanshu = 0; // laps so far
    int oldQusnshu = -1; // equals `nowQuanshu` while the pointer is in sector 0, so that each lap counts once
};

}
