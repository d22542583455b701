#pragma once

#include "Duel.h"

/** What the server is told of a duel. Reports share nothing with it. */
namespace game {

/** How the duel stands. */
Value getDataEverTime(const Duel& duel, const std::string& timestamp);
/** How it has ended after so many frames, with all that is needed to fight it again. */
Value getEndData(const Duel& duel, const std::string& timestamp, int frames);

}
