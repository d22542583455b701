#pragma once

#include "Finger.h"
#include "Signature.h"

typedef struct SDL_Window SDL_Window;
typedef union SDL_Event SDL_Event;

namespace rt {

class Clock;

/** Shows a display tree, and plays the player's finger on it. */
class Window final : public Object {
public:
    Window(const std::string& title, int width, int height, const Ref<Stage>& stage);
    ~Window() override;

    bool isOpen() const { return open; }
    void close() { open = false; }
    /** Waits for the next input or call, and plays both in time order. */
    void play(Clock& clock);

    /** Draws only when something has changed, and tells whether it did. */
    bool draw();
    const Ref<Picture>& picture() const { return screen; }

private:
    void play(const SDL_Event& event);

    bool open = true;
    Ref<Stage> stage;
    Finger finger;
    Ref<Picture> screen;
    Signature shown;
    SDL_Window* window;
};

}
