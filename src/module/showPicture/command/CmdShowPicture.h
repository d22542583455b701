#pragma once

#include "app/CCommand.h"

namespace game {

/** Shows the queued picture notices one by one, and runs the acts of their buttons. */
class CmdShowPicture final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void answer(const Value& press);
    void startNext();
};

}
