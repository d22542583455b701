#pragma once

#include "app/CCommand.h"

namespace game {

/** Requests the honours, claims one, or closes their screen. */
class CmdHonour final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
