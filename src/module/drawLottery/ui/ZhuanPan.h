#pragma once

#include "app/BasePatterns.h"

namespace game {

/** The prize wheel: its pointer speeds up, turns some laps, slows down and stops on the sector that it was told. */
class ZhuanPan final : public Sprite {
public:
    static constexpr auto STOP = "stop"; // event

    ZhuanPan();

    // Set before each start; the stop takes them back.
    int whitchBox = -1; // the sector to stop on
    int minQuanshu = 0; // laps before it may stop there
    int maxQuanshu = 0; // the lap at which it stops wherever it is

    void start();
    /** Ends a spin without a word. Leaving the stage does so too. */
    void release();

    /** The one under the pointer, from 0 to 5. */
    int sector() const;

private:
    void run();
    void countLap(int now);
    void stop();

    Ref<DisplayObject> zhuanqq; // the pointer
    std::vector<Ref<DisplayObject>> shanArr; // the light of each sector
    int speed = 0; // degrees a tick
    int nowQuanshu = 0; // laps
    int oldQusnshu = -1; // equals them while the pointer stays in the sector where a lap was counted
};

}
