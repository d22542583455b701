#pragma once

#include "app/CCommand.h"

namespace game {

/** Runs the act in a tapped link. There a bar is written as "[@]", and "@close@" closes the message box. */
class CmdHtmlAct final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
