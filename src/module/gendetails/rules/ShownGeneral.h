#pragma once

#include "genRules.h"

#include "services/GeneralStats.h"

namespace game {

/** The general on the detail screen, with all that is worked out about him. */
struct ShownGeneral {
    ShownGeneral() = default;
    /** He has no record when that lord's data hold no such general. */
    ShownGeneral(const std::string& key, const std::string& owner);

    std::string key;
    std::string owner; // the uid
    Value record;
    Value row; // in the table of generals

    bool genDetailShowMyGen = false; // in one of the player's own cities
    bool isShowMyGen = false; // and in his service: only then can the player act on him
    bool genDetailDB = false; // the player has intelligence on him

    genRules::Talent talent;
    BaseFun::Quality quality;
    Value equipment; // as GetGenEquipData gives it
    Value people; // as GetLigenData gives it
    BaseFun::Awakening awakening;

    bool isMale() const { return row["xb"].toInt() == 0; }
    bool isSecret() const { return !genDetailShowMyGen && !genDetailDB; }
    /** His level, as it is shown, has reached the one in that public setting. */
    bool hasReached(const char* setting) const;

    // Page 0 holds the lieutenants, page 1 the deputies.
    static int slotsOf(int page);
    /** The key of the follower's row; empty for a free slot. */
    std::string follower(int page, int slot) const;
    /** -1 when all are free. */
    int lastFilledSlot(int page) const;
};

}
