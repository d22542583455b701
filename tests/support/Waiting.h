#pragma once

#include "runtime/core/App.h"

#include <chrono>

namespace game {

/** Lets the loop hear of the world outside, in real time, until something is so. False when it never is. */
template <class Condition> bool comes(Condition condition)
{
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    while (!condition() && std::chrono::steady_clock::now() < end)
        rt::app().outside.poll(10);
    return condition();
}

}
