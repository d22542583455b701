#pragma once

#include "ISwitch.h"

#include "runtime/core/App.h"

namespace game {

/** The modules' switches, by module name. */
class MasterSwitch final : public Object {
public:
    static MasterSwitch& getInstance() { return single<MasterSwitch>(); }

    /** False without a switch or a name, and for a module that has one already. */
    bool registerSwitch(const Ref<ISwitch>& swtch, const std::string& moduleName);
    bool hasSwitch(const std::string& moduleName) const { return switches.contains(moduleName); }
    Ref<ISwitch> retrieveSwitch(const std::string& moduleName) const;
    void removeSwitch(const std::string& moduleName);

private:
    OnlyOne<MasterSwitch> onlyOne { "MasterSwitch为单例，请使用静态方法getInstance获取实例引用！" };
    std::unordered_map<std::string, Ref<ISwitch>> switches;
};

}
