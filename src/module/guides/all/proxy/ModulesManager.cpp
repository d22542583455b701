/*
 * Updates one module's item in a fixed order: status, then clearing, then the keyed area. One call
 * can therefore replace all stored areas with a single new one.
 */
#include "ModulesManager.h"

namespace game {

void ModulesManager::modifyModuleItemByName(const std::string& module, int status, bool clearFirst,
    const std::optional<std::string>& key, const std::optional<Rectangle>& area)
{
    if (module.empty())
        return;
    auto& item = modules[module];
    if (status != sameStatus)
        item.curStatus = status;
    if (clearFirst)
        item.areaDict.clear();
    if (!key)
        return;
    if (area)
        item.areaDict[*key] = *area;
    else
        item.areaDict.erase(*key);
}

}
