/*
 * Puts the shared opening parameters back to their defaults, with UID set to the player's own.
 */
#include "switchGenDetails.h"

#include "words/words.h"

namespace game {

void switchGenDetails::clearStyle()
{
    gid = list({ "g0" });
    UID = ownUid();
    hideEquip = hideSkill = hideDetail = false;
    defaultShowSelect = EQUIP;
    gidIndex = defaultBagSelect = defaultLigen = 0;
}

}
