#pragma once

#include "app/AskDataItem.h"
#include "app/CCommand.h"

namespace game {

/** Answers requests for player data or configuration tables (`AskDataItem`). */
class CmdGetUserData final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void answerFixed(const AskDataItem& ask);
};

}
