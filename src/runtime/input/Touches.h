#pragma once

#include "Finger.h"

#include <memory>
#include <optional>

typedef union SDL_Event SDL_Event;
struct SDL_Cursor;

namespace rt {

class Screen;

/**
 * Maps the mouse and the touch screen to fingers on the display tree. While Control is held, the mouse is two fingers:
 * the second mirrors the first about the point where the key was pressed.
 */
class Touches {
public:
    Touches(const Screen& screen, const Ref<Stage>& stage);

    void play(const SDL_Event& event);

private:
    struct Touch {
        std::optional<std::int64_t> system; // the system's id of the touch; none while the finger is off the screen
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

    std::vector<Touch> touches; // indexed by the finger's id

    Cursor cursor = Cursor::arrow;
    std::unique_ptr<SDL_Cursor, void (*)(SDL_Cursor*)> systemCursor;
};

}
