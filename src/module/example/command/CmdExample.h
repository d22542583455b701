#pragma once

#include "app/CCommand.h"

namespace game {

/** Carries out what the example's screen asks for. */
class CmdExample final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void close();
    void askServer();
};

}
