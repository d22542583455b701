#pragma once

#include "runtime/data/Value.h"
#include "runtime/display/EventFlow.h"

namespace rt {

class EventDispatcher;

/** What one of the client's own objects tells, by the name of what happened. Special events derive from it. */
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
    bool bubbles; // when set, the parents of a display object hear of it too
    Ref<EventDispatcher> target;
    Ref<EventDispatcher> currentTarget; // whose listeners run now
};

}
