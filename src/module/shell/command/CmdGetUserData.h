#pragma once

#include "app/AskDataItem.h"
#include "app/CCommand.h"

namespace game {

/** Answers who asks for players' data or configuration tables. */
class CmdGetUserData final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void answerFixed(const AskDataItem& ask);
};

}
