#pragma once

#include "app/CCommand.h"

namespace game {

/** Runs the act that belongs to the pressed button of a message box. */
class CmdActMsg final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
