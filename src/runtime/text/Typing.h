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
    /** Keeps the input method, and the letters that it offers, with the field that is typed into. */
    void followFocus();

private:
    const Screen& screen;
    Keyboard keyboard;
    std::set<int> held; // keys that went down here: one that chose a word for the input method only comes up
    Weak<InputField> served;
    Rectangle caret;
};

}
