#include "BEvent.h"

#include "BEventDispatcher.h"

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
    const BubbleChain way(chain.begin(), mBubbles ? chain.end() : chain.begin() + 1); // listeners may change the chain
    setTarget(way.front());
    for (const auto& node : way) {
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

std::string BEvent::formatString(std::string text, const std::vector<Value>& values)
{
    for (std::size_t i = 0; i < values.size(); ++i) {
        const auto place = "{" + std::to_string(i) + "}", value = values[i].toText();
        for (auto at = text.find(place); at != text.npos; at = text.find(place, at + value.size()))
            text.replace(at, place.size(), value);
    }
    return text;
}

}
