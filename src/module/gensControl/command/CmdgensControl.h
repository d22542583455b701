#pragma once

#include "app/CCommand.h"

namespace game {

/** Lists the generals who were found, switches their protection, or closes the screen. */
class CmdgensControl final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
