#pragma once

#include "BaseCfg.h"
#include "runtime/core/App.h"

namespace game {

/** A registry of objects by name. The game registers none today: `getInstance` finds them. */
class InstancePointer final : public Object {
public:
    static InstancePointer& getInstance() { return single<InstancePointer>(); }

    /** False, and nothing changes, when the name holds an object already and `overwrite` isn't set. */
    bool register_(const std::string& name, Object* object, bool overwrite = false)
    {
        auto& place = objects[name];
        if (place && !overwrite)
            return false;
        place = Ref<Object>(object);
        return true;
    }
    /** Null when the name holds no object of this class. */
    template <class Class = Object> Ref<Class> link(const std::string& name) const
    {
        const auto found = objects.find(name);
        return Ref<Class>(found == objects.end() ? nullptr : dynamic_cast<Class*>(found->second.get()));
    }
    void deletePointer(const std::string& name) { objects.erase(name); }

private:
    OnlyOne<InstancePointer> onlyOne { BaseCfg::SINGLETON_MSG };
    std::map<std::string, Ref<Object>> objects;
};

}
