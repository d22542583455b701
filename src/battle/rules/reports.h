#pragma once

#include "Duel.h"

/** The reports that are sent to the server. They are deep copies of the duel's data. */
namespace game {

/** The periodic report of the current state. */
Value getDataEverTime(const Duel& duel, const std::string& timestamp);
/** The final report, with everything needed to replay the duel. `frames` is the duel's length. */
Value getEndData(const Duel& duel, const std::string& timestamp, int frames);

}
