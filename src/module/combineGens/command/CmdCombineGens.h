#pragma once

#include "app/CCommand.h"

namespace game {

/** Opens the list of generals for a pick, sends the request to combine, or closes the screen. */
class CmdCombineGens final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void openGenList(const Value& filters);
};

}
