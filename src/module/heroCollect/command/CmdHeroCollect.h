#pragma once

#include "app/CCommand.h"

namespace game {

/** Opens or raises a set of generals, or closes their screen. */
class CmdHeroCollect final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
