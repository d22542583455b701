#pragma once

#include "app/CCommand.h"

namespace game {

/** Opens and closes the help pop-up, and the page behind its link. */
class CmdExpound final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
