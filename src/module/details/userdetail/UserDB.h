#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** A curse or a grudge, which has an `endTime` in seconds, still weighs on its lord. */
bool isInForce(const Value& affliction);
/** One of each list in turn, then the rest of the longer one. */
std::vector<int> mergedHeads(const Value& first, const Value& second);

/** What a lord's card tells of him. */
struct UserDB {
    std::string uid = {};
    Value Data_Zero = {}; // his record
    Value Data_Four = {}; // his profile

    std::string nickName() const;
    int headPic() const { return Data_Four["headPic"].toInt(); }
    Value curse() const { return Data_Zero["analytics"]["hasCursed"]; }
    Value grudge() const { return Data_Zero["analytics"]["beGrudged"]; }
    bool IsBeCursed() const { return isInForce(curse()) || isInForce(grudge()); }

    // The rows, as markup.
    std::string continueLoginDays() const;
    std::string gensNum() const;
    std::string userid() const;
    std::string serverid() const;
};

}
