#pragma once

#include "app/CCommand.h"

namespace game {

/** Requests the verdict, or closes the assessment. */
class CmdAssess final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
