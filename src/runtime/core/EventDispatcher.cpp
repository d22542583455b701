/*
 * Keeps listeners by event name and sends an event through the tree. The event goes from the
 * topmost parent down to the target in the capture phase, is heard by the target again in the
 * normal phase, and climbs back up if it bubbles. The phase flag on the event selects the handlers
 * that hear calls.
 */
#include "EventDispatcher.h"

#include "EventSignal.h"

#include <map>

namespace rt {

struct EventDispatcher::Listeners {
    std::map<std::string, EventSignal<Event>, std::less<>> byType;
};

void EventDispatcher::addEventListener(std::string_view type, const Handler<Event&>& listener, bool capture)
{
    if (!listeners)
        listeners = std::make_shared<Listeners>();
    auto& signal = listeners->byType[std::string(type)];
    (capture ? signal.capture() : signal).add(listener);
}

void EventDispatcher::removeEventListener(std::string_view type, const Handler<Event&>& listener, bool capture)
{
    if (!hasEventListener(type))
        return;
    // The check above ensures that find succeeds here.
    auto& signal = listeners->byType.find(type)->second;
    (capture ? signal.capture() : signal).remove(listener);
}

bool EventDispatcher::hasEventListener(std::string_view type) const
{
    if (!listeners)
        return false;
    const auto found = listeners->byType.find(type);
    return found != listeners->byType.end() && found->second.isHeard();
}

void EventDispatcher::hear(Event& event)
{
    if (!listeners)
        return;
    const auto found = listeners->byType.find(event.type);
    if (found == listeners->byType.end())
        return;
    event.currentTarget = Ref<EventDispatcher>(this);
    // Listeners may add or remove others meanwhile: map entries keep their place when new names
    // arrive, and removal empties a signal but leaves its entry.
    found->second.send(event);
}

void EventDispatcher::dispatchEvent(Event& event)
{
    event.target = Ref<EventDispatcher>(this);
    std::vector<Ref<EventDispatcher>> parents; // collected first, as a listener may change the tree
    for (auto* parent = above(); parent; parent = parent->above())
        parents.emplace_back(parent);

    // Parents hear this phase even when the event does not bubble.
    event.capturing = true;
    for (auto parent = parents.rbegin(); parent != parents.rend() && !event.stopped; ++parent)
        (*parent)->hear(event);
    if (!event.stopped)
        hear(event);
    event.capturing = false;
    if (!event.stopped)
        hear(event);
    if (event.bubbles)
        for (auto parent = parents.begin(); parent != parents.end() && !event.stopped; ++parent)
            (*parent)->hear(event);
}

}
