#pragma once

#include "app/CCommand.h"

namespace game {

/** Closes the screen of free points, and sends the result to the module that opened it. */
class CmdAssignedAttribute final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
