#pragma once

#include "Model.h"
#include "baseInfo.h"

#include <unordered_set>

namespace game {

class Controller;
class MasterSwitch;
class View;

/** Registers modules: creates the classes that their `baseInfo` rows name. A module is never unregistered. */
class Facade final : public Object {
public:
    static Facade& getInstance() { return single<Facade>(); }

    Facade();

    /** False for a name without a row. Throws when a class is missing; what was registered until then stays. */
    bool registerModule(const std::string& moduleName);
    bool hasModule(const std::string& moduleName) const { return runModuleMap.contains(moduleName); }

    // Register a single member of a module, by the name in the module's row.
    bool registerProxy(const std::string& moduleName, const std::string& proxyName);
    bool registerCommand(const std::string& moduleName, const std::string& noticeName);
    bool registerUi(const std::string& moduleName);
    bool registerSwitch(const std::string& moduleName);

private:
    bool add(const std::string& moduleName, const ProxyRow& row);
    bool add(const std::string& moduleName, const CommandRow& row);

    OnlyOne<Facade> onlyOne { "Facade单例，请使用getInstance获取实例!" };
    Model& model;
    Controller& controller;
    View& view;
    MasterSwitch& masterSwitch;
    std::unordered_set<std::string> runModuleMap; // modules that are completely registered
};

}
