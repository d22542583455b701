#pragma once

#include "app/CCommand.h"

namespace game {

/** Brings the player back to the own world. */
class CmdShellAct final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
