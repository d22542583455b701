/*
 * Stores listeners by event type and calls them. `dispatchEvent` sets the target, then calls this
 * node's listeners through `invokeEvent` or, for a bubbling event, those of each ancestor too
 * until one stops it. Lists are shared pointers, so a running dispatch keeps the list it began
 * with.
 */
#include "BEventDispatcher.h"

#include <algorithm>

namespace game {

namespace {

/** A bubble chain whose memory is reused by later events. */
class PooledChain {
public:
    PooledChain()
    {
        if (spare.empty())
            return;
        nodes = std::move(spare.back());
        spare.pop_back();
    }
    // Clearing drops the references to the nodes but keeps the vector's memory for the next chain.
    ~PooledChain()
    {
        nodes.clear();
        spare.push_back(std::move(nodes));
    }

    BubbleChain nodes;

private:
    static inline std::vector<BubbleChain> spare;
};

}

void BListener::operator()(BEvent& event) const
{
    if (const auto* plain = std::get_if<Plain>(&call))
        (*plain)(event);
    else
        std::get<WithData>(call)(event, event.data());
}

void BEventDispatcher::addEventListener(const std::string& type, const BListener& listener)
{
    auto& listeners = mEventListeners[type];
    if (!listeners)
        listeners = std::make_shared<Listeners>();
    // A listener that is already registered for the type isn't added twice.
    if (std::find(listeners->begin(), listeners->end(), listener) == listeners->end())
        listeners->push_back(listener);
}

void BEventDispatcher::removeEventListener(const std::string& type, const BListener& listener)
{
    const auto found = mEventListeners.find(type);
    if (found == mEventListeners.end())
        return;
    // Changes a copy, so iterators of a running dispatch stay valid; that dispatch still calls the
    // removed listener.
    auto left = std::make_shared<Listeners>(*found->second);
    left->remove(listener);
    found->second = std::move(left);
}

void BEventDispatcher::removeEventListeners(const std::string& type)
{
    if (type.empty())
        mEventListeners.clear();
    else
        mEventListeners.erase(type);
}

bool BEventDispatcher::hasEventListener(const std::string& type) const
{
    const auto found = mEventListeners.find(type);
    // Removing the last listener leaves an empty list behind, so finding the type isn't enough.
    return found != mEventListeners.end() && !found->second->empty();
}

void BEventDispatcher::dispatchEvent(BEvent& event)
{
    // A bubbling event must go on even without listeners here, as an ancestor may have some.
    if (!event.bubbles() && !mEventListeners.contains(event.type()))
        return;
    const auto before = event.target();
    event.setTarget(Ref<BEventDispatcher>(this));
    if (event.bubbles())
        bubbleEvent(event);
    else
        invokeEvent(event);
    if (before)
        event.setTarget(before);
}

bool BEventDispatcher::invokeEvent(BEvent& event)
{
    const auto found = mEventListeners.find(event.type());
    if (found == mEventListeners.end() || found->second->empty())
        return false;
    const auto listeners = found->second;
    event.setCurrentTarget(Ref<BEventDispatcher>(this));
    auto listener = listeners->begin();
    // The count is fixed at the start: if one of three listeners adds a fourth, this run still
    // calls three.
    for (auto left = listeners->size(); left > 0; --left, ++listener) {
        (*listener)(event);
        if (event.stopsImmediatePropagation())
            return true;
    }
    return event.stopsPropagation();
}

void BEventDispatcher::bubbleEvent(BEvent& event)
{
    PooledChain chain;
    // The whole path is collected first, so listeners that move or release nodes don't alter it.
    for (auto* node = this; node; node = node->above())
        chain.nodes.emplace_back(node);
    for (const auto& node : chain.nodes)
        if (node->invokeEvent(event))
            return;
}

}
