#pragma once

#include "EventFlow.h"

#include <cstdint>

namespace rt {

/** A key goes down or up. */
struct KeyEvent : EventFlow {
    // The codes that the client asks for; letters and digits have the code of their capital.
    static constexpr int backspace = 8, enter = 13, escape = 27, space = 32, left = 37, up = 38, right = 39, down = 40,
                         back = 0x01000016, menu = 0x01000012; // the keys of a phone

    int code = 0;
    char32_t letter = 0; // 0 for keys that write none
    bool control = false;
    bool shift = false;
    bool alt = false;
    bool prevented = false; // when set, the system does not act on it: the back key does not leave the app
};

}
