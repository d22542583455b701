#pragma once

#include "app/CCommand.h"

namespace game {

/** Passes the next message to the box, or closes the box when there is none. */
class CmdGetMsg final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
