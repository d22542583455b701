#pragma once

#include "app/CCommand.h"

namespace game {

/** Carries out what the VIP panel asks for. */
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
