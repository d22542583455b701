#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** True if a curse or grudge has not reached its `endTime`, which is in seconds. */
bool isInForce(const Value& affliction);
/** Interleaves the two lists, and appends the rest of the longer one. */
std::vector<int> mergedHeads(const Value& first, const Value& second);

/** The data shown on a lord's card. */
struct ShownLord {
    std::string uid = {};
    Value Data_Zero = {}; // Root::record
    Value Data_Four = {}; // Root::profile

    std::string nickName() const;
    int headPic() const { return Data_Four["headPic"].toInt(); }
    Value curse() const { return Data_Zero["analytics"]["hasCursed"]; }
    Value grudge() const { return Data_Zero["analytics"]["beGrudged"]; }
    bool IsBeCursed() const { return isInForce(curse()) || isInForce(grudge()); }

    // The values of the card's rows, as markup.
    std::string continueLoginDays() const;
    std::string gensNum() const;
    std::string userid() const;
    std::string serverid() const;
};

}
