#pragma once

#include "runtime/data/Value.h"

/** Small tools for trees of data. */
namespace sandbox {

using namespace rt;

/** A copy that shares nothing with the original. */
Value copyOf(const Value& data);
/** Recursively copies the fields of `changes` into `target`. A null removes the field. */
void merge(const Value& target, const Value& changes);
/** Gives a record copies of the fields that it lacks. */
void fillUp(const Value& target, const Value& defaults);
/** The value at a dotted path such as "1.citys.city3"; absent if there is none. */
Value valueAt(const Value& tree, const std::string& path);
bool holds(const Value& items, const Value& item);

/** The key "city7" for 7, "7" and "city7". */
std::string keyOf(const std::string& prefix, const Value& id);
/** The number in "g12", "prop12" or "12"; -1 when there is none. */
int numberOf(const Value& key);

// Names are sent and stored in Base64.
std::string encoded(const std::string& name);
std::string decoded(const Value& name);
/** True for a text of blanks only. */
bool isBlank(const std::string& text);

}
