#pragma once

#include "app/CCommand.h"

namespace game {

/** Asks for the verdict, or closes the assessment. */
class CmdAssess final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
