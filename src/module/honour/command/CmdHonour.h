#pragma once

#include "app/CCommand.h"

namespace game {

/** Asks for the honours or claims one, or closes their screen. */
class CmdHonour final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
