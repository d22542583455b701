#pragma once

#include "Warrior.h"

#include <string>

namespace sandbox {

/** The content of a warrior's "fighter.kmf". src/battle/player/data/FighterData.h describes the format. */
std::string fighterFile(const Warrior& warrior);

}
