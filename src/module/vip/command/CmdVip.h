/*
 * Declares one private method for each order type, with execute as the single public entry.
 */
#pragma once

#include "app/CCommand.h"

namespace game {

/** Executes the VIP panel's orders. */
class CmdVip final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void close();
    void askPayments();
    void openShop();
    void levelUp();
};

}
