#pragma once

#include "Object.h"

#include <algorithm>
#include <array>
#include <bit>
#include <functional>
#include <tuple>
#include <vector>

namespace rt {

/** The result of `handler`. It converts to any Handler that the method fits. */
template <class Class, class Method, class... Given> struct BoundMethod {
    Class* receiver;
    Method method;
    std::tuple<Given...> given;
    Weak<Object> condition; // the method is called only while this object lives too
};

/** Binds a method to an object. The `given` arguments are passed before those of the call. */
template <class Class, class... Parameters, class... Given>
auto handler(std::type_identity_t<Class>* receiver, void (Class::*method)(Parameters...), Given... given)
{
    return BoundMethod<Class, decltype(method), Given...> { receiver, method, { given... }, receiver };
}

/** The type of a method's last parameter. */
template <class Method> struct LastParameter {
    using Type = void;
};
template <class Class, class First, class... Parameters> struct LastParameter<void (Class::*)(First, Parameters...)> {
    using Type = std::tuple_element_t<sizeof...(Parameters), std::tuple<First, Parameters...>>;
};

/** True when the method takes a class derived from the call's one argument. */
template <class Method, class... Arguments> constexpr bool takesSpecial = false;
template <class Method, class Argument>
requires std::is_polymorphic_v<Argument>
constexpr bool takesSpecial<Method, Argument&> = std::is_base_of_v<Argument,
    std::remove_reference_t<typename LastParameter<Method>::Type>>;

/** Calls a method, or does nothing when the receiver is gone. Equal for the same receiver and method. */
template <class... Arguments> class Handler {
public:
    Handler() = default;

    /** The method takes the call's arguments, or none of them, or a class derived from its event. */
    template <class Class, class Method, class... Given>
    Handler(const BoundMethod<Class, Method, Given...>& bound)
        : receiver(bound.receiver)
        , condition(bound.condition)
        , method(std::bit_cast<MethodBytes>(bound.method))
        , call([object = bound.receiver, method = bound.method, given = bound.given](Arguments... arguments) {
            std::apply(
                [&](const Given&... first) {
                    if constexpr (std::is_invocable_v<Method, Class*, const Given&..., Arguments...>)
                        (object->*method)(first..., arguments...);
                    else if constexpr (takesSpecial<Method, Arguments...>)
                        callSpecial<typename LastParameter<Method>::Type>(
                            arguments..., [&](auto& special) { (object->*method)(first..., special); });
                    else
                        (object->*method)(first...);
                },
                given);
        })
    {
    }

    /** The receiver stays alive until its method returns. */
    void operator()(Arguments... arguments) const
    {
        const auto object = receiver.lock();
        if (object && condition.lock())
            call(arguments...);
    }

    explicit operator bool() const { return receiver.lock() && condition.lock(); }
    bool operator==(const Handler& other) const
    {
        return receiver == other.receiver && condition == other.condition && method == other.method;
    }

private:
    template <class Special> static void callSpecial(auto& argument, auto call)
    {
        if (auto* special = dynamic_cast<std::remove_reference_t<Special>*>(&argument))
            call(*special);
    }

    using MethodBytes = std::array<std::uintptr_t, 2>; // the only way to compare method pointers of different classes

    Weak<Object> receiver;
    Weak<Object> condition;
    MethodBytes method {};
    std::function<void(Arguments...)> call;
};

/** A list of handlers, called in the order in which they were added. */
template <class... Arguments> class Signal {
public:
    void add(const Handler<Arguments...>& handler)
    {
        std::erase_if(handlers, [](const auto& own) { return !own; });
        if (handler && !has(handler))
            handlers.push_back(handler);
    }
    void remove(const Handler<Arguments...>& handler) { std::erase(handlers, handler); }
    void removeAll() { handlers.clear(); }
    bool isEmpty() const { return handlers.empty(); }

    void operator()(Arguments... arguments) const
    {
        each([&](const auto& handler) { handler(arguments...); });
    }

    /**
     * Visits the handlers. One that is added meanwhile is not visited this time; one that is removed meanwhile is
     * skipped.
     */
    template <class Visitor> void each(Visitor visit) const
    {
        const auto now = handlers;
        for (const auto& handler : now)
            if (has(handler))
                visit(handler);
    }

private:
    bool has(const Handler<Arguments...>& handler) const
    {
        return std::find(handlers.begin(), handlers.end(), handler) != handlers.end();
    }

    std::vector<Handler<Arguments...>> handlers;
};

}
