#pragma once

#include "app/CCommand.h"

namespace game {

/** Queues a message for the player, or clears the queue. */
class CmdAddMsg final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
