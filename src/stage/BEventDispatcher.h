#pragma once

#include "BEvent.h"

#include <list>
#include <map>
#include <variant>

namespace game {

/** A method that takes the event or a special kind of it, or the event and its data, or nothing. */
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

/** Tells its listeners of events by name, and those of its parents when the event bubbles. */
class BEventDispatcher : public Object {
public:
    // While an event is told, nobody is taken off the list: one removed meanwhile still hears of it, one added doesn't.

    void addEventListener(const std::string& type, const BListener& listener);
    void removeEventListener(const std::string& type, const BListener& listener);
    /** Those of every event when the type is empty. */
    void removeEventListeners(const std::string& type = "");
    bool hasEventListener(const std::string& type) const;

    void dispatchEvent(BEvent& event);
    void dispatchEvent(BEvent&& event) { dispatchEvent(event); }

    /** Tells the own listeners only. True when the event goes no further. */
    bool invokeEvent(BEvent& event);

protected:
    /** Who hears of a bubbling event next. */
    virtual BEventDispatcher* above() const { return nullptr; }

private:
    using Listeners = std::list<BListener>; // they stay in place while a running one adds others

    void bubbleEvent(BEvent& event);

    std::map<std::string, std::shared_ptr<Listeners>> mEventListeners;
};

}
