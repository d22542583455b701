#pragma once

#include "Event.h"

namespace rt {

/** Tells its listeners of events by name. What the runtime itself tells of is a Signal instead. */
class EventDispatcher : public Object {
public:
    /** The listener may take a special event: it is called only with such. */
    void addEventListener(std::string_view type, const Handler<Event&>& listener, bool capture = false);
    void removeEventListener(std::string_view type, const Handler<Event&>& listener, bool capture = false);
    bool hasEventListener(std::string_view type) const;
    void removeAllEventListeners() { listeners = nullptr; }

    void dispatchEvent(Event& event);
    void dispatchEvent(Event&& event) { dispatchEvent(event); }

protected:
    /** Who stands above this object on the way of an event. */
    virtual EventDispatcher* above() const { return nullptr; }

private:
    struct Listeners;

    void hear(Event& event);

    std::shared_ptr<Listeners> listeners; // most objects have none
};

}
