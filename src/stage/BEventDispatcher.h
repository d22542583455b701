#pragma once

#include "BEvent.h"

#include <list>
#include <map>
#include <variant>

namespace game {

/** A listener method. Its parameters are the event (or a subclass), the event and its data, or none. */
class BListener {
public:
    template <class Class, class Method, class... Given>
    BListener(const BoundMethod<Class, Method, Given...>& bound)
        : call(bind(bound))
    {
    }

    void operator()(BEvent& event) const;
    bool operator==(const BListener&) const = default;

private:
    using Plain = Handler<BEvent&>;
    using WithData = Handler<BEvent&, const Value&>;

    template <class Class, class Method, class... Given>
    static auto bind(const BoundMethod<Class, Method, Given...>& bound)
    {
        constexpr bool takesData = std::is_invocable_v<Method, Class*, const Given&..., BEvent&, const Value&>;
        return std::conditional_t<takesData, WithData, Plain>(bound);
    }

    std::variant<Plain, WithData> call;
};

/** Dispatches events to its listeners by type, and to its ancestors' listeners if the event bubbles. */
class BEventDispatcher : public Object {
public:
    // Adding or removing a listener doesn't affect a dispatch that is already running.

    void addEventListener(const std::string& type, const BListener& listener);
    void removeEventListener(const std::string& type, const BListener& listener);
    /** An empty type removes all listeners. */
    void removeEventListeners(const std::string& type = "");
    bool hasEventListener(const std::string& type) const;

    void dispatchEvent(BEvent& event);
    void dispatchEvent(BEvent&& event) { dispatchEvent(event); }

    /** Calls only this node's listeners. Returns true if they stopped the propagation. */
    bool invokeEvent(BEvent& event);

protected:
    /** The next node for a bubbling event. */
    virtual BEventDispatcher* above() const { return nullptr; }

private:
    using Listeners = std::list<BListener>; // a list, so that adding during a dispatch keeps iterators valid

    void bubbleEvent(BEvent& event);

    std::map<std::string, std::shared_ptr<Listeners>> mEventListeners;
};

}
