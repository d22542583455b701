#pragma once

#include "app/CCommand.h"

namespace game {

/** Merges what a reply changes into the player's own data. */
class CmdUpData final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
