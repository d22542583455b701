#pragma once

#include "app/CCommand.h"

namespace game {

/** Confirms and sends a prayer, or closes the gods' screen. It borrows the flow keeper of the general's detail. */
class CmdAskforGod final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
