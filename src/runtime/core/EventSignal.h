#pragma once

#include "Handler.h"

namespace rt {

/** The handlers of one kind of event at one object. Those of `capture()` run in the capture phase. */
template <class Event> class EventSignal : public Signal<Event&> {
public:
    Signal<Event&>& capture()
    {
        if (!onTheWayDown)
            onTheWayDown = std::make_unique<Signal<Event&>>();
        return *onTheWayDown;
    }

    bool isHeard() const { return !this->isEmpty() || (onTheWayDown && !onTheWayDown->isEmpty()); }

    /** Calls the handlers of the event's current phase, until one of them calls `stopAtOnce`. */
    void send(Event& event) const
    {
        const Signal<Event&>* signal = event.capturing ? onTheWayDown.get() : this;
        if (signal)
            signal->each([&](const auto& handler) {
                if (!event.stoppedAtOnce)
                    handler(event);
            });
    }

private:
    std::unique_ptr<Signal<Event&>> onTheWayDown;
};

}
