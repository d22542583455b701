#pragma once

#include "app/CCommand.h"

namespace game {

/** Receives the notices at which a guide could start, continue or end. This edition ignores them all. */
class CmdBeginnersGuide final : public CCommand { };

}
