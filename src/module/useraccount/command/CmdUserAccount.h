#pragma once

#include "app/CCommand.h"

namespace game {

class CUserAccount;
class ProxyUserAccount;

/** Passes the module's orders to its screen and its proxy. */
class CmdUserAccount final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void toScreen(CUserAccount& screen, const Value& order, const Value& chosenOption);
    void toProxy(ProxyUserAccount& accounts, const Value& order);
};

}
