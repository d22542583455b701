#pragma once

#include "game.h"
#include "runtime/data/Value.h"

/**
 * The numbers that stand for kinds and states in the game server's data. The functions take a missing field for 0:
 * where it must not count as that, compare the field itself.
 */
namespace game {

/** A general's `unem`. */
namespace Standing {
constexpr int serving = 0;
constexpr int free = 1;
constexpr int hidden = 2; // free, but not found yet
constexpr int jailed = 3;
}
/** A lord's general, even while in jail. Others serve a ruler whom the computer plays, or nobody. */
inline bool isLordsGeneral(const Value& general) { return general["gtype"].toInt() == 0; }
/** Serves the lord whose data holds him, and is not in jail. */
inline bool isInService(const Value& general)
{
    return isLordsGeneral(general) && general["unem"].toInt() == Standing::serving;
}

// A general's `post`. Above `highestEarlyRank`, it needs the second chapter and the stored level `levelOfHighRanks`.
constexpr int lowestRankWithFollowers = 10, highestEarlyRank = 40, levelOfHighRanks = 25;

// These take a general's row in the table. Its `gtype` has another meaning than that of his record.
/** An official (文), not an officer (武). */
inline bool isOfficial(const Value& row) { return row["gtype"].toInt() == 1; }
inline bool isWoman(const Value& row) { return row["xb"].toInt() == 1; }

/** A city's `ctype`. */
enum class CityKind {
    lords = 0, // belongs to the lord whose world it is
    computers = 1,
    bandits = 2,
    gods = 3,
};
inline CityKind kindOf(const Value& city) { return static_cast<CityKind>(city["ctype"].toInt()); }
inline bool isLordsCity(const Value& city) { return kindOf(city) == CityKind::lords; }
/** Bandits and gods can be attacked again and again, after a wait. */
inline bool isSpecialCity(const Value& city)
{
    return kindOf(city) == CityKind::bandits || kindOf(city) == CityKind::gods;
}

/** A city's `status`: what its timer runs for. */
namespace CityStatus {
constexpr int collecting = 0; // taxes
constexpr int upgrading = 1;
}

/** A prop's `canUseWhatMoney`: what it is paid with. */
namespace Currency {
constexpr int copper = 0;
constexpr int ingots = 1;
constexpr int realMoney = 2;
}

/** A prop's `useMode`. Bag and shop hide a prop with any other, unless it costs real money. */
namespace UseMode {
constexpr int byCount = 0; // from the bag, several at once
constexpr int spent = 1; // by buildings, skills and the like, never from the bag
constexpr int worn = 2;
constexpr int onGeneral = 11;
}
/** Takes a prop's row in the table. */
inline bool isUsable(const Value& row)
{
    const int mode = row["useMode"].toInt();
    return mode == UseMode::byCount || mode == UseMode::worn || mode == UseMode::onGeneral;
}

/** A guild member's `post`. */
namespace GuildPost {
constexpr int member = 0;
constexpr int deputy = 1;
constexpr int leader = 2;
}

}
