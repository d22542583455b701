#pragma once

#include "app/CCommand.h"

namespace game {

/** Stops the running game and begins with the login again. */
class CmdErrorManage final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
