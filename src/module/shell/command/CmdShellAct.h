#pragma once

#include "app/CCommand.h"

namespace game {

/** Returns the map to the player's own world. */
class CmdShellAct final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
