#pragma once

#include "app/CCommand.h"

namespace game {

/** Runs what the server has tied to the pressed button and to the choice in a message box. */
class CmdActMsgEx final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void run(const Value& act);
};

}
