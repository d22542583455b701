#pragma once

#include "runtime/data/Value.h"

/** Small tools for trees of data. */
namespace sandbox {

using namespace rt;

/** A copy that shares nothing with the original. */
Value copyOf(const Value& data);
/** Adds copies of the fields of one record to another, in depth. Null takes a field away. */
void merge(const Value& target, const Value& changes);
/** Gives a record copies of the fields that it lacks. */
void fillUp(const Value& target, const Value& defaults);
/** What lies at "1.citys.city3"; absent when nothing does. */
Value valueAt(const Value& tree, const std::string& path);
bool holds(const Value& items, const Value& item);

/** The key "city7" for 7, "7" and "city7". */
std::string keyOf(const std::string& prefix, const Value& id);
/** The number in "g12", "prop12" or "12"; -1 when there is none. */
int numberOf(const Value& key);

// Names travel and are kept in Base64.
std::string encoded(const std::string& name);
std::string decoded(const Value& name);

}
