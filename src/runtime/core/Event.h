#pragma once

#include "runtime/data/Value.h"
#include "runtime/display/EventFlow.h"

namespace rt {

class EventDispatcher;

/** An event that one of the client's objects dispatches, identified by its name. Special events derive from it. */
struct Event : EventFlow {
    explicit Event(std::string type, const Value& data = {}, bool bubbles = false)
        : type(std::move(type))
        , data(data)
        , bubbles(bubbles)
    {
    }
    virtual ~Event() = default;

    std::string type;
    Value data;
    bool bubbles; // when set, the event also reaches a display object's parents
    Ref<EventDispatcher> target;
    Ref<EventDispatcher> currentTarget; // whose listeners run now
};

}
