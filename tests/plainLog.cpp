#include "runtime/core/Log.h"

// Tests compare log lines, so these have no timestamp.
static const bool isPlain = (rt::Log::setFormat("%v"), true);
