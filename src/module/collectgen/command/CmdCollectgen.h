#pragma once

#include "app/CCommand.h"

namespace game {

/** Collects a general, or closes the codex. */
class CmdCollectgen final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
