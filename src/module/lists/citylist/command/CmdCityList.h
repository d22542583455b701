#pragma once

#include "app/CCommand.h"

namespace game {

/** Opens a listed city's detail, completes its upgrade, or closes the list. */
class CmdCityList final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
