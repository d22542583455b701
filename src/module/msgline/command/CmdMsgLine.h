#pragma once

#include "app/CCommand.h"

namespace game {

/** Puts texts onto the message line, also while it is hidden. */
class CmdMsgLine final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
