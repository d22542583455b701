#pragma once

#include "app/CCommand.h"

namespace game {

/** Lets the player pick generals from the list, and has them combined. */
class CmdCombineGens final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void openGenList(const Value& filters);
};

}
