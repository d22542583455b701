#pragma once

#include "app/CCommand.h"

namespace game {

/** Continues the start-up when the splash has ended. */
class CmdSliceheader final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
