#pragma once

#include "app/CCommand.h"

namespace game {

/** Closes the equipment exchange, and sends what the player has confirmed. */
class CWeaponExcCommand final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
