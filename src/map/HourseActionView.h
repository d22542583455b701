#pragma once

#include "HashMap.h"
#include "game.h"
#include "runtime/gpu/Clip.h"
#include "runtime/gpu/Sprite.h"

namespace game {

class MapContain;

/** The horse that runs from one city of the map to another. Short and long distances take about the same time. */
class HourseActionView final : public gpu::Sprite {
public:
    static constexpr int CUR_FRAME_FPS = 15; // frame rate of the gallop
    static constexpr double HorseW = 100; // scene units
    static constexpr double HorseH = 100;

    /** Calls `MapContain::stopHouseAction` on each arrival. */
    explicit HourseActionView(MapContain& map);
    ~HourseActionView() override;

    /** The march takes about 1 / `speedFactor` frames. A march in progress is cancelled without notifying the map. */
    void playAction(double x1, double y1, double x2, double y2, double speedFactor = 0.06);
    /** Ends the march and notifies the map. */
    void stopAction();

    /** One of eight directions: 0 is down, 2 right, 4 up, 6 left. */
    static int getDirection(double x1, double y1, double x2, double y2);

    HashMap<Ref<gpu::Clip>> clips; // by direction

    /** Advances the march by one frame. */
    void advanceTime();
    void dispose();

private:
    Ref<gpu::Clip> clipFor(int direction);
    void leave();

    MapContain& map;
    Ref<gpu::Clip> clip; // null unless it is marching
    Point goal; // of the clip's middle
    Point step; // whole units per frame
    int framesLeft = 0; // a limit, because the truncated steps may miss the goal
};

}
