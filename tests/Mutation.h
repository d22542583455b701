#pragma once

#include "runtime/core/Random.h"

#include <functional>
#include <string>
#include <vector>

/** Returns one of the samples with pieces cut, doubled or changed. */
std::string damaged(const std::vector<std::string>& samples, rt::Random& random);

/** Feeds damaged samples to a decoder for a second, always in the same order. The sanitizers detect its faults. */
void feedDamaged(const std::vector<std::string>& samples, const std::function<void(const std::string&)>& decode);

/** The processor's seconds for this work, without what a busy machine or the sanitizers add. */
double secondsFor(const std::function<void()>& work);
