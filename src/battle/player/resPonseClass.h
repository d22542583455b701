#pragma once

#include "Round.h"

#include <memory>

namespace game {

/** The units of a round that wait for other units' actions. One stays after it has acted, and may act again. */
class resPonseClass {
public:
    using Unit = std::shared_ptr<RoundUnit>; // a unit may end the duel while it acts
    using Monitor = std::function<void(RoundUnit&, const NodeWords&, const Value& extra)>;

    /** Tells the units that point at the one in this place which number it has got. */
    static void setDisPatchId(Round& round, std::size_t index, int dispatchId);

    void addResponse(const Unit& unit) { responseList.push_back(unit); }
    void clearResponse() { responseList.clear(); }
    /** Hands out each unit that waits for this event, with the nodes that both name. */
    void responseEvent(ResponseEvent& event, const Monitor& monitor) const;

private:
    std::vector<Unit> responseList;
};

}
