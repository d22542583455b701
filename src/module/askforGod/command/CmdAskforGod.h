#pragma once

#include "app/CCommand.h"

namespace game {

/** Confirms and sends a prayer, or closes the screen. It uses the `ProxyLogicProcessController` of "genDetails". */
class CmdAskforGod final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
