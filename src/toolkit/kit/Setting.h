#pragma once

#include "Component.h"

namespace game::kit {

/** A field of a component. Setting a new value redraws the component. */
template <class Type> class Setting {
public:
    explicit Setting(Component* owner, const Type& value = {})
        : owner(owner)
        , value(value)
    {
    }
    Setting(const Setting&) = delete;

    Setting& operator=(const Type& next)
    {
        if (value == next)
            return *this;
        value = next;
        owner->redrawLater();
        return *this;
    }
    Setting& operator=(const Setting& other) { return *this = *other; }

    const Type& operator*() const { return value; }
    const Type* operator->() const { return &value; }
    operator const Type&() const { return value; }

private:
    Component* const owner;
    Type value;
};

// For layouts, which set it by name.
template <class Type> void read(const Value& value, Setting<Type>& setting)
{
    Type next {};
    read(value, next);
    setting = next;
}
template <class Type> Value written(const Setting<Type>& setting) { return *setting; }

}
