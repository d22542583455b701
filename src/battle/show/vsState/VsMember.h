#pragma once

#include "battle/rules/WarObject.h"

namespace game {

/** What the versus bar shows of one member of a team. */
struct VsMember {
    /** Attack, defence or speed. */
    struct Ability {
        int now = 0;
        int original = 0;
        int most = 0;
    };

    static constexpr int cityAttribute = 5;

    /** The generals' table gives the name its colour. */
    VsMember(const DuelMember& member, const Value& generalRecords);

    /** Reads the war's records anew. */
    void refresh();
    bool isCity() const { return attribute == cityAttribute; }

    DuelMember source;
    std::string only; // no other member has the same
    std::string name;
    std::string z; // a second name
    std::string headPic;
    std::string id;
    std::string gid;
    std::uint32_t nameColor = 0xFFFFFF;
    int maxLife = 0;

    int life = 0;
    Ability attack;
    Ability defense;
    Ability speed;
    int protection = 0; // 1 for a while, 2 for ever
    std::string intro;
    int attribute = 0;
    std::optional<int> element; // that has a picture
    int type = DuelMember::waiting;
    bool isDeath = false; // he has been shown as out
};

}
