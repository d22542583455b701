#pragma once

#include "Screen.h"
#include "runtime/core/Waker.h"
#include "runtime/input/Touches.h"
#include "runtime/text/Typing.h"

namespace rt {

class Clock;

/** Shows a display tree, and passes the player's input to it. */
class Window final : public Object {
public:
    Window(const std::string& title, int width, int height, const Ref<Stage>& stage);

    void setIcon(const Picture& icon) { screen.setIcon(icon); }

    bool isOpen() const { return open; }
    void close() { open = false; }
    /** Waits for the next input, network answer or timer, and handles them in time order. */
    void play(Clock& clock);

    /** Draws only when something has changed, and returns whether it did. */
    bool draw() { return screen.draw(); }
    /** The whole frame that shows now. */
    Ref<Picture> picture() const { return screen.picture(); }

private:
    int waitFor(const Clock& clock);
    void play(const SDL_Event& event);
    void freeGaps();
    void setActive(bool active);

    bool open = true;
    bool isActive = true;
    Screen screen;
    Touches touches;
    Typing typing;
    Waker waker;
};

}
