/*
 * Declares the command that runs one private method for each HUD order it knows.
 */
#pragma once

#include "app/CCommand.h"

namespace game {

class ProxyMainUIMsg;

/** Handles taps on the HUD. */
class CmdMainUIMsg final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    Ref<ProxyMainUIMsg> proxy() const;

    void getTip(const Value& order);
    void getGift(const Value& order);
    void explain(const Value& order);
    void openShop(const Value& order);
    void handleVip(const Value& order);
    void askForChapter(const Value& order);
    /* Takes the answer to the box that askForChapter opened, not a tap on the HUD. */
    void openChapter(const Value& answer);
};

}
