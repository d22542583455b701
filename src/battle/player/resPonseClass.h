#pragma once

#include "Round.h"

#include <memory>

namespace game {

/** The units of a round that wait for other units' actions. A unit stays listed after acting and may act again. */
class resPonseClass {
public:
    using Unit = std::shared_ptr<RoundUnit>; // shared, because the duel may end while the unit acts
    using Monitor = std::function<void(RoundUnit&, const NodeWords&, const Value& extra)>;

    /** Sets `responseId` in the units that respond to the unit at `index`, which has just got this dispatch id. */
    static void setDisPatchId(Round& round, std::size_t index, int dispatchId);

    void addResponse(const Unit& unit) { responseList.push_back(unit); }
    void clearResponse() { responseList.clear(); }
    /** Calls `monitor` for each unit that waits for this event, with the nodes that both have in common. */
    void responseEvent(ResponseEvent& event, const Monitor& monitor) const;

private:
    std::vector<Unit> responseList;
};

}
