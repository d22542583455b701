#pragma once

#include "Finger.h"
#include "Screen.h"

namespace rt {

class Clock;

/** Shows a display tree, and plays the player's finger on it. */
class Window final : public Object {
public:
    Window(const std::string& title, int width, int height, const Ref<Stage>& stage);

    bool isOpen() const { return open; }
    void close() { open = false; }
    /** Waits for the next input or call, and plays both in time order. */
    void play(Clock& clock);

    /** Draws only when something has changed, and tells whether it did. */
    bool draw() { return screen.draw(); }
    /** The whole frame that shows now. */
    Ref<Picture> picture() const { return screen.picture(); }

private:
    void play(const SDL_Event& event);

    bool open = true;
    Screen screen;
    Finger finger;
};

}
