#pragma once

#include "runtime/data/Value.h"

/** Records that outlive the run, by name. */
namespace rt::LocalStore {

struct Content {
    Value record; // empty when there is none; absent when it can't be read, or nothing can be stored
    bool wasDamaged = false; // its file has been set aside
};

Content read(const std::string& name);
bool write(const std::string& name, const Value& record);

}
