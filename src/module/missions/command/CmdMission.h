#pragma once

#include "app/CCommand.h"

namespace game {

/** Executes the orders of the missions' screen. */
class CmdMission final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
