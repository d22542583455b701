#pragma once

#include "app/CCommand.h"

namespace game {

/** Hears of the moments at which a guide could begin, go on or end. In this edition none does. */
class CmdBeginnersGuide final : public CCommand { };

}
