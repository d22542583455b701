/*
 * Changes what entries contain while the objects stay in place, so everyone who shares an entry
 * sees its new contents. copy and exchange work on the tuple from fields, so a new field must be
 * added there to be carried along.
 */
#include "StructPropData.h"

namespace game {

void StructPropData::abstract(const Value& stack, const Ref<StructPropData>& target)
{
    if (!stack.isRecord() || !target)
        return;
    target->pid = stack["pid"].toInt();
    target->id = stack["id"].toText();
    target->number = stack["number"].toInt();
}

void StructPropData::copy(const StructPropData& source) { fields() = source.fields(); }

void StructPropData::exchange(StructPropData& other)
{
    auto own = fields(), others = other.fields();
    // The tuples hold references, so this swaps the fields themselves.
    own.swap(others);
}

void StructPropData::empty()
{
    copy(*make<StructPropData>());
    pid = -1;
}

}
