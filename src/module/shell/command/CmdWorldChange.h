#pragma once

#include "app/CCommand.h"

namespace game {

/** Shows another lord's world on the map, or without one the player's own. */
class CmdWorldChange final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
