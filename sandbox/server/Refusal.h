#pragma once

#include <string>

namespace sandbox {

/** Thrown to refuse a request. All its changes are rolled back, and the player sees the text unless it is empty. */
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
