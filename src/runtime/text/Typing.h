#pragma once

#include "runtime/input/Keyboard.h"

#include <set>

typedef union SDL_Event SDL_Event;

namespace rt {

class Screen;

/** The system's keyboard, and its input method for the field that is typed into. */
class Typing {
public:
    Typing(const Screen& screen, const Ref<Stage>& stage);

    void play(const SDL_Event& event);
    /** Keeps the input method and its candidate list at the focused field. */
    void followFocus();

private:
    const Screen& screen;
    Keyboard keyboard;
    // Keys whose press was seen here; one that picks a word in the input method only reports its release.
    std::set<int> held;
    Weak<InputField> served;
    Rectangle caret;
};

}
