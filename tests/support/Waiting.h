#pragma once

#include "runtime/core/App.h"

#include <chrono>

namespace game {

/**
 * Polls the network and other outside sources in real time until the condition holds. Returns false after ten seconds.
 */
template <class Condition> bool comes(Condition condition)
{
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    while (!condition() && std::chrono::steady_clock::now() < end)
        rt::app().outside.poll(10);
    return condition();
}

}
