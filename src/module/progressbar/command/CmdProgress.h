#pragma once

#include "app/CCommand.h"

namespace game {

/** Updates or closes the loading screen, unless another owner has locked it. */
class CmdProgress final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void show(const Value& order);
};

}
