#pragma once

#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

using namespace rt;

/** The data of the current fight, shared by the attack wizard, the proxy, the duel and the reward cards. */
class switchFight final : public Object {
public:
    static switchFight& getInstance() { return single<switchFight>(); }

    std::string switch_cid; // the target city's number
    Value switch_genArr = list(); // keys of the attacking generals
    std::string switch_uid; // the lord in whose world the target is; "-1" for the player
    std::string switch_activetyID; // empty unless it is a challenge

    bool isFightMovie = false; // a duel is running, which plays its own music
    Value garbageArr; // the reward cards, each a prop's id and a count
    Value msgArr; // the server's message acts, held back until the duel has loaded

    void configureSwitch(const std::string& cid, const Value& genArr, const std::string& uid)
    {
        switch_cid = cid;
        switch_genArr = genArr;
        switch_uid = uid;
    }

    const Value& fightData() const { return war; }
    void SetFightStateData(const Value& warObj) { war = warObj; }

    void releaseData()
    {
        war = {};
        isFightMovie = false;
        switch_activetyID.clear();
    }

    void CleanStyle()
    {
        garbageArr.clear();
        msgArr.clear();
        garbageArr = msgArr = war = {};
        switch_activetyID.clear();
    }

private:
    OnlyOne<switchFight> onlyOne { "switchFight Singleton already constructed!" };
    Value war;
};

}
