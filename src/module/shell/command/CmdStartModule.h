#pragma once

#include "app/CCommand.h"

namespace game {

/** Opens the screen of a module, or refreshes it when it is shown. */
class CmdStartModule final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
