#pragma once

#include "app/CCommand.h"

namespace game {

class ProxyDrawLottery;

/** Carries out what the lottery's screen and its message box ask for. */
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
