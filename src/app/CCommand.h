#pragma once

#include "BasePatterns.h"
#include "Model.h"
#include "NoticeEvent.h"

namespace game {

class View;

/** Base of every command. A command handles one notice of its module. */
class CCommand : public BasePatterns {
public:
    CCommand();

    virtual void execute(const NoticeEvent&) { }

    /** A registered proxy; null when the name holds no proxy of this class. */
    template <class Class = CProxy> Ref<Class> GetProxy(const std::string& module, const std::string& proxy) const
    {
        return model.retrieveProxy<Class>(module + proxy);
    }

protected:
    /** A row of `dispatch`: the method takes the notice's body, or nothing. */
    template <class Class> struct Order {
        Order(std::string_view name, void (Class::*method)(const Value&))
            : name(name)
            , withBody(method)
        {
        }
        Order(std::string_view name, void (Class::*method)())
            : name(name)
            , plain(method)
        {
        }

        std::string_view name;
        void (Class::*withBody)(const Value&) = nullptr;
        void (Class::*plain)() = nullptr;
    };

    /** Calls the method of the row with that name. False when there is none. */
    template <class Class>
    bool dispatch(const Value& name, const Value& body, std::initializer_list<Order<Class>> orders)
    {
        auto* self = static_cast<Class*>(this);
        for (const auto& order : orders) {
            if (name.text() != order.name)
                continue;
            order.plain ? (self->*order.plain)() : (self->*order.withBody)(body);
            return true;
        }
        return false;
    }

    Model& model;
    View& view;
};

}
