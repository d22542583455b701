#pragma once

#include "app/CCommand.h"

namespace game {

/** Sends the requests of the guild's pages, and closes them. */
class CmdGroup final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
