#include "runtime/core/Log.h"

// Tests compare what is logged, and so want no time in it.
static const bool isPlain = (rt::Log::setFormat("%v"), true);
