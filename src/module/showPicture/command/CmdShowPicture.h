#pragma once

#include "app/CCommand.h"

namespace game {

/** Shows one picture notice after another, and does what their buttons say. */
class CmdShowPicture final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void answer(const Value& press);
    void startNext();
};

}
