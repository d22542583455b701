#pragma once

#include "runtime/data/Value.h"

namespace rt {

struct TouchEvent;

// Conversions between a Value and a field of each type.
inline void read(const Value& value, bool& field) { field = bool(value); }
inline void read(const Value& value, double& field) { field = value.toNumber(); }
inline void read(const Value& value, std::string& field) { field = value.toText(); }
inline void read(const Value& value, Value& field) { field = value; }
template <class Class> void read(const Value& value, Ref<Class>& field) { field = Ref<Class>(value.as<Class>()); }
template <std::integral Whole> void read(const Value& value, Whole& field)
{
    field = static_cast<Whole>(value.toInt());
}
template <class Class> void read(const Value& value, std::vector<Ref<Class>>& field)
{
    field.clear();
    for (const auto& item : value.items())
        if (auto* object = item.as<Class>())
            field.emplace_back(object);
}
template <class Type> Value written(const Type& field) { return field; }
template <class Class> Value written(const std::vector<Ref<Class>>& field)
{
    return list(std::vector<Value>(field.begin(), field.end()));
}

/** A field, a getter and setter, or a method, that can be reached by name. */
struct Property {
    template <class Class, class Type>
    requires std::is_object_v<Type> Property(std::string_view name, Type Class::*field)
        : name(name)
        , get([field](Object& owner) { return written(static_cast<Class&>(owner).*field); })
        , set([field](Object& owner, const Value& value) { read(value, static_cast<Class&>(owner).*field); })
    {
    }
    template <class Class, class Type, class Argument>
    Property(std::string_view name, Type (Class::*getter)() const, void (Class::*setter)(Argument))
        : name(name)
        , get([getter](Object& owner) { return written((static_cast<Class&>(owner).*getter)()); })
        , set([setter](Object& owner, const Value& value) {
            std::decay_t<Argument> argument {};
            read(value, argument);
            (static_cast<Class&>(owner).*setter)(argument);
        })
    {
    }

    /** Can only be read. */
    template <class Class, class Type>
    Property(std::string_view name, Type (Class::*getter)() const)
        : name(name)
        , get([getter](Object& owner) { return written((static_cast<Class&>(owner).*getter)()); })
    {
    }
    /** Reads as a handler, to be called with at most one value. */
    template <class Class, class... Arguments>
    Property(std::string_view name, void (Class::*method)(Arguments...))
        : name(name)
        , get([method](Object& owner) { return Value(handler(&static_cast<Class&>(owner), method)); })
    {
    }
    /** A touch listener that a layout table can name. Reads as absent. */
    template <class Class>
    Property(std::string_view name, void (Class::*method)(TouchEvent&))
        : name(name)
        , get([](Object&) { return Value(); })
        , touchHandler([method](Object& owner) { return handler(&static_cast<Class&>(owner), method); })
    {
    }

    std::string_view name;
    std::function<Value(Object& owner)> get;
    std::function<void(Object& owner, const Value& value)> set; // empty for a read-only property
    std::function<Handler<TouchEvent&>(Object& owner)> touchHandler; // empty unless it is a touch listener
};

/** The properties of one class, after those of its base. */
class PropertyTable {
public:
    PropertyTable() = default;
    PropertyTable(const PropertyTable& base, std::initializer_list<Property> own);

    const Property* find(std::string_view name) const;
    std::vector<std::string_view> names() const;

private:
    std::vector<Property> rows;
};

/** The object's property of that name; absent when its class lists none. */
Value property(Object& object, std::string_view name);
/** False when the object has no such property, or it can only be read. */
bool setProperty(Object& object, std::string_view name, const Value& value);
/** Sets those fields of the record that the object has, too. */
void setProperties(Object& object, const Value& record);

}
