/*
 * Moves the last values off the stack into the shared body of a new list or record.
 */
#include "ValueBuilder.h"

#include "ValueBody.h"

namespace rt {

static_assert(sizeof(Field) == 2 * sizeof(Value));

Value ValueBuilder::takeList(std::size_t size) { return { Value::Kind::list, new Value::List(stack.takeLast(size)) }; }

Value ValueBuilder::takeRecord(std::size_t size, const Value& className)
{
    return { Value::Kind::record, new Value::Record(stack.takeLast<Field>(size), className) };
}

}
