#pragma once

#include "app/CCommand.h"

namespace game {

/** Hands on what a new player has chosen, and ends his first steps. */
class CmdAdvise final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void close();
};

}
