#pragma once

#include "app/CCommand.h"

namespace game {

/** Closes the pop-up of the world's progress. */
class CmdmyWorld final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
