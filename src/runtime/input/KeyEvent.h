#pragma once

#include "runtime/display/EventFlow.h"

#include <cstdint>

namespace rt {

/** A key goes down or up. */
struct KeyEvent : EventFlow {
    // Letters and digits have the code of their capital, the digits of the number pad begin at `padZero`.
    static constexpr int backspace = 8, tab = 9, enter = 13, shiftKey = 16, controlKey = 17, altKey = 18, space = 32,
                         end = 35, home = 36, left = 37, up = 38, right = 39, down = 40, remove = 46, padZero = 96,
                         firstF = 112;
    // The keys of a phone. On a desktop, Escape is the back key.
    static constexpr int back = 0x01000016, menu = 0x01000012;

    int code = 0;
    char32_t letter = 0; // 0 for keys that type no character
    bool control = false;
    bool shift = false;
    bool alt = false;
    bool prevented = false; // when set, the system does not act on it: the back key does not leave the app
};

}
