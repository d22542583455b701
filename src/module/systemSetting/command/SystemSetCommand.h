#pragma once

#include "app/CCommand.h"

namespace game {

/** Closes the settings. */
class SystemSetCommand final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
