#pragma once

#include <string>

namespace sandbox {

/** Ends a request: all that it has changed is taken back, and the player reads the text, if there is one. */
struct Refusal {
    std::string text;
    std::string title;
};

[[noreturn]] inline void refuse(const std::string& text, const std::string& title = "")
{
    throw Refusal { text, title };
}

template <class Condition> void require(const Condition& condition, const std::string& otherwise)
{
    if (!condition)
        refuse(otherwise);
}

}
