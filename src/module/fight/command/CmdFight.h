#pragma once

#include "app/CCommand.h"

namespace game {

class ProxyFight;

/** Runs a fight: requests it from the server, opens the duel, and returns to the map afterwards. */
class CmdFight final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void start();
    void startFightMovie(const Value& body);
    void finishFightMovie();
    void keepOnFight(const Value& body);
    void close();
    void sendData(const Value& report);
    void sendDataAgain(const Value& answer);
    void getFightData();
    void getGift(const Value& body);
    void getGiftOK(const Value& answer);
    void gainIngots(const Value& answer);

    void showMap();
    Ref<ProxyFight> proxy() const;
};

}
