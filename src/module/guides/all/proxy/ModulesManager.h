#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <limits>
#include <map>
#include <optional>

namespace game {

/** What a module has reported about itself. */
struct ModuleItem {
    int curStatus = 0;
    std::map<std::string, Rectangle> areaDict; // buttons, rows and cities by name
    Value moduleDataObj = record();
};

/** Stores the screen areas that modules report, so that a guide can point at them without depending on the screens. */
class ModulesManager final : public Object {
public:
    static constexpr int sameStatus = std::numeric_limits<int>::max(); // leaves a module's status as it is

    std::optional<std::vector<std::string>> curPoweredModules; // screens that take touches, the topmost first

    /** Stores the area under its key. A key without an area deletes the stored one. */
    void modifyModuleItemByName(const std::string& module, int status = sameStatus, bool clearFirst = true,
        const std::optional<std::string>& key = {}, const std::optional<Rectangle>& area = {});
    /** Creates an empty item for a module that has reported nothing yet. */
    ModuleItem& getModuleItemByName(const std::string& module) { return modules[module]; }
    Value getModuleDataByName(const std::string& module) { return modules[module].moduleDataObj; }
    void release() { modules.clear(); }

private:
    std::map<std::string, ModuleItem> modules;
};

}
