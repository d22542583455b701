#pragma once

#include "app/CCommand.h"

namespace game {

class ProxyDrawLottery;

/** Executes the orders of the lottery's screen and of its message box. */
class CmdDrawLottery final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    Ref<ProxyDrawLottery> proxy() const;
    void close();
    void drawOnce();
    void drawNine();
    void exchange(const Value& answer);
    void askForRecord();
};

}
