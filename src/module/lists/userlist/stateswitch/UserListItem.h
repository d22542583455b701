#pragma once

#include "game.h"
#include "runtime/core/Object.h"

#include <cstdint>
#include <string>

namespace game {

/** The options with which the list of players opens. */
class UserListItem final : public Object {
public:
    /** The kinds of lists. Each is a bit position in `userType`. */
    enum Type {
        Type_My, // lords in the player's own territory
        Type_Ace,
        Type_Care, // lords whom the player follows
        Type_Enemy,
        Type_Fans,
        Type_Strategy, // lords whom the player has spied on
        Type_Group, // enemies of the player's guild
        Type_LifeAndDeath,
    };

    std::string UID; // the lord whose lists are shown
    std::uint32_t userType = 0;
    std::string noUserTipPicUrl; // a picture for an empty list
    bool sort_IsDescending = true; // by rank, or by the time when a lord was added

    bool lists(Type kind) const { return userType >> kind & 1; }
};

}
