#pragma once

#include "Event.h"

namespace rt {

/** Dispatches named events to listeners. The runtime's own events are Signals instead. */
class EventDispatcher : public Object {
public:
    /** The listener may take a class derived from Event: it is then called only for events of that class. */
    void addEventListener(std::string_view type, const Handler<Event&>& listener, bool capture = false);
    void removeEventListener(std::string_view type, const Handler<Event&>& listener, bool capture = false);
    bool hasEventListener(std::string_view type) const;

    void dispatchEvent(Event& event);
    void dispatchEvent(Event&& event) { dispatchEvent(event); }

protected:
    /** The parent, for capturing and bubbling. */
    virtual EventDispatcher* above() const { return nullptr; }

private:
    struct Listeners;

    void hear(Event& event);

    std::shared_ptr<Listeners> listeners; // most objects have none
};

}
