#pragma once

#include "app/CCommand.h"

namespace game {

/** Runs the actions of the detail screen, and hands each answer of the player to the flow that has asked for it. */
class CmdGenDetails final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
