#pragma once

#include "app/CUi.h"
#include "runtime/core/App.h"

namespace game {

/** Stands for a screen that nobody has built yet. */
class PendingScreen : public CUi { };

/** True when the module has no screen of its own yet. The player is told so. */
bool tellIfPending(const std::string& module);

}
