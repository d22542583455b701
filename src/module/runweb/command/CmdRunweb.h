#pragma once

#include "app/CCommand.h"

namespace game {

/** Opens a web page inside the game, or closes it. */
class CmdRunweb final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
