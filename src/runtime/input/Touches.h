#pragma once

#include "Finger.h"

#include <memory>
#include <optional>

typedef union SDL_Event SDL_Event;
struct SDL_Cursor;

namespace rt {

class Screen;

/**
 * The mouse and the touch screen as fingers on the display tree.
 * While Control is held, the mouse is two fingers: the other one mirrors it about the place where the key went down.
 */
class Touches {
public:
    Touches(const Screen& screen, const Ref<Stage>& stage);

    void play(const SDL_Event& event);

private:
    struct Touch {
        std::optional<std::int64_t> system; // its number of the touch; none while the finger is off the screen
        Finger finger;
    };

    void playKey(const SDL_Event& event);
    void playMouse(const SDL_Event& event);
    void playTouch(const SDL_Event& event);

    void pressMouse();
    void moveMouse();
    void releaseMouse();
    Point mirrored() const { return { 2 * pivot.x - mouseAt.x, 2 * pivot.y - mouseAt.y }; }

    Touch* find(const std::optional<std::int64_t>& system);

    void showCursor();

    const Screen& screen;
    Ref<Stage> stage;

    Finger mouse;
    Finger mirror;
    Point mouseAt;
    Point pivot;
    bool isPressed = false;
    bool isDoubled = false;
    bool controlIsHeld = false;

    std::vector<Touch> touches; // each in the place of its finger's id

    Cursor cursor = Cursor::arrow;
    std::unique_ptr<SDL_Cursor, void (*)(SDL_Cursor*)> systemCursor;
};

}
