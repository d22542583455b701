#pragma once

#include "runtime/core/App.h"

#include <chrono>

namespace game {

/** Milliseconds of real time until a test gives up. A busy machine may answer late. */
constexpr int longestWait = 60000;

/** Polls the network and other outside sources in real time until the condition holds, or returns false. */
template <class Condition> bool comes(Condition condition)
{
    const auto end = std::chrono::steady_clock::now() + std::chrono::milliseconds(longestWait);
    while (!condition() && std::chrono::steady_clock::now() < end)
        rt::app().outside.poll(10);
    return condition();
}

}
