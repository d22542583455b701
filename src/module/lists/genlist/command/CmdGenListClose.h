#pragma once

#include "app/CCommand.h"

namespace game {

/** Hides the list of generals, or opens it again as it was. */
class CmdGenListClose final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
