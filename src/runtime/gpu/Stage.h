#pragma once

#include "Sprite.h"
#include "TouchEvent.h"

namespace rt {

class Picture;
class Stage;
struct TouchEvent;

}

namespace rt::gpu {

class Device;

/**
 * The root of what the GPU draws, under the display tree. Its unit is a pixel of the window. It gets the touches that
 * nothing in the display tree stops. A touch that began here is followed to its end.
 */
class Stage final : public Sprite {
public:
    explicit Stage(const Ref<rt::Stage>& above);

    Signal<double> onFrame; // with the seconds since the last frame
    Point lastTouch; // the last reported position of a finger

    /** Without a GPU, nothing of the stage shows. */
    void setDevice(Device* device);
    bool isShown() const;
    /** Draws what shows now into a picture, from the left top; does nothing without a GPU. */
    bool draw(Picture& picture) const;

    /** Reports the fingers that have moved, then fires `onFrame`. */
    void advance(double now);
    /** A touch that never ends would keep its target alive, perhaps the stage itself. */
    void forgetTouches() { fingers.clear(); }

private:
    struct Finger {
        Touch touch;
        std::vector<Weak<Node>> way; // from its target up to the stage
        Point now; // reported once a frame
        bool toldOfMove = false;
    };

    void press(rt::TouchEvent& event);
    void move(rt::TouchEvent& event);
    void release(rt::TouchEvent& event);

    Finger* find(int id);
    Point pixel(const rt::TouchEvent& event) const;
    void follow(Finger& finger, Touch::Phase phase);
    void tellOfMoves();
    /** Dispatches events for all fingers that have a new phase. */
    void tell();

    Ref<rt::Stage> above;
    Weak<Device> device;
    std::vector<Finger> fingers;
    double lastFrame = 0; // milliseconds
};

}
