/*
 * Carries an event along a chain of nodes and formats its debug text. Each node gets its event
 * data refreshed, then runs its listeners, until one stops the event.
 */
#include "BEvent.h"

#include "BEventDispatcher.h"
#include "services/Utilities.h"

#include <algorithm>

namespace game {

BEvent::BEvent(std::string type, bool bubbles, const Value& data)
    : mType(std::move(type))
    , mBubbles(bubbles)
    , mData(data)
{
}

BEvent::~BEvent() = default;

void BEvent::dispatch(const BubbleChain& chain)
{
    if (chain.empty())
        return;
    const auto before = mTarget;
    // The early return above guarantees a first node, so `begin() + 1` is valid.
    const BubbleChain nodes(
        chain.begin(), mBubbles ? chain.end() : chain.begin() + 1); // listeners may change the chain
    setTarget(nodes.front());
    for (const auto& node : nodes) {
        // The visited nodes outlast this call: dispatching the same event again skips them.
        if (std::find(mVisitedObjects.begin(), mVisitedObjects.end(), node) != mVisitedObjects.end())
            continue;
        reSetEventData(*node);
        const bool stops = node->invokeEvent(*this);
        mVisitedObjects.push_back(node);
        if (stops)
            break;
    }
    setTarget(before);
}

std::string BEvent::toString() const
{
    return formatString("[BEvent type=\"{0}\" bubbles={1} data={2}]", { mType, mBubbles, mData });
}

std::string BEvent::formatString(std::string_view text, const std::vector<Value>& values)
{
    // Two values give the keys "{0}" and "{1}".
    std::vector<Value> placeholders;
    for (std::size_t i = 0; i < values.size(); ++i)
        placeholders.push_back("{" + std::to_string(i) + "}");
    return BaseFun::ReplaceString(placeholders, values, text);
}

}
