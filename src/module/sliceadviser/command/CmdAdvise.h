#pragma once

#include "app/CCommand.h"

namespace game {

/** Passes a new player's choices to the proxy, and completes the start-up step when he is done. */
class CmdAdvise final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void close();
};

}
