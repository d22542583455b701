#pragma once

#include "app/CCommand.h"

namespace game {

/** Lists the generals that a search has found, toggles their protection, or closes the screen. */
class CmdgensControl final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
