#pragma once

#include "app/CCommand.h"

namespace game {

/** Opens what the player has picked in the capital's menu, and closes the menu. */
class CmdCapitalMenu final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
