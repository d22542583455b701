#pragma once

#include "app/CCommand.h"

namespace game {

/** Runs the actions of the detail screen, and passes each of the player's answers to the action that asked for it. */
class CmdGenDetails final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
