#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/core/EventDispatcher.h"

namespace game {

/** A part of the device or of an outside service. It is found by its class's name, and many devices lack it. */
class NativeExtension : public EventDispatcher {
public:
    /** Nothing, without a log line, where it is missing. */
    static Ref<NativeExtension> find(const std::string& className)
    {
        const auto& classes = app().classes;
        return classes.has(className) ? classes.get<NativeExtension>(className) : nullptr;
    }

    /** A value that belongs to the class. One of them may be the object that the calls go to. */
    virtual Value constant(const std::string&) const { return {}; }
    /** May throw. */
    virtual Value call(const std::string& function, const std::vector<Value>& arguments) = 0;
};

}
