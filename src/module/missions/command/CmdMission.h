#pragma once

#include "app/CCommand.h"

namespace game {

/** Carries out what the missions' screen asks for. */
class CmdMission final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
