#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/core/EventDispatcher.h"

namespace game {

/**
 * An interface to a feature of the device or to an outside service. It is found by its class name, and many devices
 * lack it.
 */
class NativeExtension : public EventDispatcher {
public:
    /** Null, without a log line, where it is missing. */
    static Ref<NativeExtension> find(const std::string& className)
    {
        const auto& classes = app().classes;
        return classes.has(className) ? classes.get<NativeExtension>(className) : nullptr;
    }

    /** A static value of the extension. One of them may be the object that the calls go to. */
    virtual Value constant(const std::string&) const { return {}; }
    /** May throw. */
    virtual Value call(const std::string& function, const std::vector<Value>& arguments) = 0;
};

}
