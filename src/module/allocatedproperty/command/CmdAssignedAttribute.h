#pragma once

#include "app/CCommand.h"

namespace game {

/** Closes the screen of free points, and answers its opener. */
class CmdAssignedAttribute final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
