#pragma once

#include "runtime/core/Random.h"

#include <functional>
#include <string>
#include <vector>

/** Cuts, doubles and changes pieces of good input. */
std::string damaged(const std::vector<std::string>& samples, rt::Random& random);

/** Hands a decoder damaged input for a second, always in the same order. The sanitizers judge what it does with it. */
void feedDamaged(const std::vector<std::string>& samples, const std::function<void(const std::string&)>& decode);
