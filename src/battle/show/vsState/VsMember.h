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

    /** `generalRecords`, the table of generals, gives the colour of the name. */
    VsMember(const DuelMember& member, const Value& generalRecords);

    /** Reads the war's records again. */
    void refresh();
    bool isCity() const { return attribute == cityAttribute; }

    DuelMember source;
    std::string only; // a unique key, such as "t0m2"
    std::string name;
    std::string z; // courtesy name (字)
    std::string headPic;
    std::string id;
    std::string gid;
    std::uint32_t nameColor = 0xFFFFFF;
    int maxLife = 0;

    int life = 0;
    Ability attack;
    Ability defense;
    Ability speed;
    int protection = 0; // 1 temporary, 2 permanent
    std::string intro;
    int attribute = 0;
    std::optional<int> element; // `attribute`, if it is one of the five elements
    int type = DuelMember::waiting;
    bool isDeath = false; // he has already been drawn as defeated
};

}
