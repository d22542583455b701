#pragma once

#include "runtime/data/Value.h"

/** Records that outlive the run, by name. */
namespace rt::LocalStore {

/** An empty record when there is none; absent where nothing can be stored. */
Value read(const std::string& name);
bool write(const std::string& name, const Value& record);

}
