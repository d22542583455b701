#pragma once

#include "app/CCommand.h"

namespace game {

/** Hands the next message to the box that asks for it, or closes the box when there is none. */
class CmdGetMsg final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
