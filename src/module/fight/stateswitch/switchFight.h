#pragma once

#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

using namespace rt;

/** What one fight hands on: from the attack wizard over the server and the duel to the reward cards. */
class switchFight final : public Object {
public:
    static switchFight& getInstance() { return single<switchFight>(); }

    std::string switch_cid; // the target's number
    Value switch_genArr = list(); // keys of the generals who are sent
    std::string switch_uid; // whose world the target lies in; "-1" for the own
    std::string switch_activetyID; // empty unless it is a challenge

    bool isFightMovie = false; // a duel runs, which has music of its own
    Value garbageArr; // the reward cards, each a prop's id and a count
    Value msgArr; // acts of the server that wait until the duel has loaded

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
