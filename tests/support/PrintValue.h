#pragma once

#include "runtime/data/Json.h"

#include <ostream>

namespace rt {

/** Lets a failed comparison show its values as JSON, not as bytes. All tests get this from their precompiled header. */
inline void PrintTo(const Value& value, std::ostream* output) { *output << writeJson(value); }

}
