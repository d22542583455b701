#pragma once

#include "genRules.h"

#include "services/GeneralStats.h"
#include "words/codes.h"

namespace game {

/** The general on the detail screen, with all values computed from his record. */
struct ShownGeneral {
    ShownGeneral() = default;
    /** `record` is absent if the owner has no such general. */
    ShownGeneral(const std::string& key, const std::string& owner);

    std::string key;
    std::string owner; // a lord's uid
    Value record;
    Value row; // his row in the table of generals

    bool genDetailShowMyGen = false; // he is in one of the player's own cities
    bool isShowMyGen = false; // and serves the player, who can then act on him
    bool genDetailDB = false; // the player may see his figures

    genRules::Talent talent;
    BaseFun::Quality quality;
    Value equipment; // result of GetGenEquipData
    Value people; // result of GetLigenData
    BaseFun::Awakening awakening;

    bool isMale() const { return !isWoman(row); }
    bool isSecret() const { return !genDetailShowMyGen && !genDetailDB; }
    /** True if his displayed level is at least the value of that setting in "pubinfo". */
    bool hasReached(const char* setting) const;

    // Page 0 holds the lieutenants, page 1 the deputies.
    static int slotsOf(int page);
    /** The follower's key in the table of generals; empty for a free slot. */
    std::string follower(int page, int slot) const;
    /** -1 when all are free. */
    int lastFilledSlot(int page) const;
};

}
