#pragma once

#include "Elements.h"
#include "Value.h"

namespace rt {

/** Gathers the elements of open lists and records on one stack, so that each is allocated once, at its size. */
class ValueBuilder {
public:
    template <class Type> void add(Type&& value) { stack.push(std::forward<Type>(value)); }

    Value takeLast() { return stack.pop(); }
    /** A list of the values that were added last. */
    Value takeList(std::size_t size);
    /** A record of the names and values that were added last, each value after its name. */
    Value takeRecord(std::size_t size, const Value& className = {});

private:
    Elements<Value> stack;
};

}
