#pragma once

#include "game.h"
#include "runtime/core/Object.h"

#include <cstdint>
#include <string>

namespace game {

/** One opening of the list of players. */
class UserListItem final : public Object {
public:
    /** The kinds of lists, as places of their bits in `userType`. */
    enum Type {
        Type_My, // who rules in the player's own territory
        Type_Ace,
        Type_Care, // whom the player follows
        Type_Enemy,
        Type_Fans,
        Type_Strategy, // on whom the player has intelligence
        Type_Group, // enemies of the player's guild
        Type_LifeAndDeath,
    };

    std::string UID; // whose lists
    std::uint32_t userType = 0;
    std::string noUserTipPicUrl; // a picture for an empty list
    bool sort_IsDescending = true; // by rank, or by the time when a lord was added

    bool lists(Type kind) const { return userType >> kind & 1; }
};

}
