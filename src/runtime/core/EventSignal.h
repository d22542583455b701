#pragma once

#include "Handler.h"

namespace rt {

/** The handlers of one kind of event at one object. Those of `capture()` hear of it on its way down. */
template <class Event> class EventSignal : public Signal<Event&> {
public:
    Signal<Event&>& capture()
    {
        if (!onTheWayDown)
            onTheWayDown = std::make_unique<Signal<Event&>>();
        return *onTheWayDown;
    }

    bool isHeard() const { return !this->isEmpty() || (onTheWayDown && !onTheWayDown->isEmpty()); }

    /** Tells the handlers of the way that the event is on, until one of them stops it at once. */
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
