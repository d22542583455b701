#pragma once

#include "app/CCommand.h"

namespace game {

/** Shows an object in the top-level box, or empties and closes it. */
class SpBoxCmd final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
