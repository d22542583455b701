#pragma once

#include "HashMap.h"
#include "game.h"
#include "runtime/gpu/Clip.h"
#include "runtime/gpu/Sprite.h"

namespace game {

class MapContain;

/** The horse that runs from one city of the map to another. Short and long ways take about the same time. */
class HourseActionView final : public gpu::Sprite {
public:
    static constexpr int CUR_FRAME_FPS = 15; // pictures of the gallop in a second
    static constexpr double HorseW = 100; // units of the scene
    static constexpr double HorseH = 100;

    /** The map hears of each arrival. */
    explicit HourseActionView(MapContain& map);
    ~HourseActionView() override;

    /** The way takes about 1 / factor frames. A march that still runs ends without being told of. */
    void playAction(double x1, double y1, double x2, double y2, double speedFactor = 0.06);
    /** The march is over. */
    void stopAction();

    /** From 0, down the screen, by eighths of a turn towards the right: 2 is right, 4 up, 6 left. */
    static int getDirection(double x1, double y1, double x2, double y2);

    HashMap<Ref<gpu::Clip>> clips; // by direction

    /** A frame of the march. */
    void advanceTime();
    void dispose();

private:
    Ref<gpu::Clip> clipFor(int direction);
    void leave();

    MapContain& map;
    Ref<gpu::Clip> clip; // while it marches
    Point goal; // of the clip's middle
    Point step; // whole units in a frame
    int framesLeft = 0; // steps are cut to whole units, and might never meet the goal
};

}
