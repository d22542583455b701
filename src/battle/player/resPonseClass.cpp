/*
 * Links units that wait to the units they respond to. setDisPatchId turns a position in the round
 * into the dispatch id given to the unit there, and responseEvent later compares that id with the
 * one an event carries. Nodes narrow the match twice: those awaited against those sent, then the
 * unit's own against the event's.
 */
#include "resPonseClass.h"

#include "services/Split.h"

namespace game {

namespace {

/** A parsed text like "8.hit|hit_finish": a unit's dispatch id and optional nodes. */
struct Stamp {
    explicit Stamp(std::string_view text)
    {
        const auto parts = BaseFun::split(text, '.');
        id = parts[0];
        if (parts.size() > 1)
            nodes = BaseFun::split(parts[1], '|');
    }

    std::string id;
    NodeWords nodes;
};

// The result keeps the order of `wanted`.
NodeWords getSameUnitList(const NodeWords& wanted, const NodeWords& given)
{
    NodeWords common;
    std::ranges::copy_if(wanted, std::back_inserter(common),
        [&](const auto& word) { return std::ranges::find(given, word) != given.end(); });
    return common;
}

/** The event's nodes that trigger the unit; empty if the event is not for this unit. */
NodeWords responseAllRight(const RoundUnit::Parameters& unit, const ResponseEvent& event)
{
    if (unit.responseId.empty() || event.node.empty())
        return {};
    const Stamp awaited(unit.responseId), sent(event.dispatchInfo);
    // Awaiting "8" accepts any event sent with id 8, while awaiting "8.hit" also needs "hit" among
    // the sent nodes, as in "8.hit|hit_finish".
    if (awaited.id != sent.id || (!awaited.nodes.empty() && getSameUnitList(awaited.nodes, sent.nodes).empty()))
        return {};
    return getSameUnitList(unit.node, event.node);
}

}

void resPonseClass::setDisPatchId(Round& round, std::size_t index, int dispatchId)
{
    for (auto& unit : round) {
        // With index 2 and dispatch id 8, "2.hit" becomes "8.hit" and "2" becomes "8". A unit that
        // refers to another index is left as it is.
        const auto parts = BaseFun::split(unit.par.rpActIndex, '.');
        if (unit.par.rpActIndex.empty())
            unit.par.responseId = "-1";
        else if (parts[0] == std::to_string(index))
            unit.par.responseId = std::to_string(dispatchId) + (parts.size() > 1 ? '.' + parts[1] : "");
    }
}

void resPonseClass::responseEvent(ResponseEvent& event, const Monitor& monitor) const
{
    // Goes by index and holds its own pointer to the unit, so `monitor` may add units or clear the
    // list during the loop.
    for (std::size_t i = 0; i < responseList.size(); ++i) {
        const auto unit = responseList[i];
        const auto nodes = responseAllRight(unit->par, event);
        if (nodes.empty())
            continue;
        if (!event.extra)
            event.extra = record();
        // Looked up anew for each unit, as the record is shared through the event: a "who" set
        // during one call limits the units after it.
        if (const auto who = event.extra["who"]; !who || who == unit->who)
            monitor(*unit, nodes, event.extra);
    }
}

}
