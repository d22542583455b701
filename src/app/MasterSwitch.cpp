/*
 * Keeps one switch for each module name; the first one registered stays until it is removed.
 */
#include "MasterSwitch.h"

namespace game {

bool MasterSwitch::registerSwitch(const Ref<ISwitch>& swtch, const std::string& moduleName)
{
    return swtch && !moduleName.empty() && switches.try_emplace(moduleName, swtch).second;
}

Ref<ISwitch> MasterSwitch::retrieveSwitch(const std::string& moduleName) const
{
    const auto found = switches.find(moduleName);
    return found == switches.end() ? Ref<ISwitch>() : found->second;
}

void MasterSwitch::removeSwitch(const std::string& moduleName)
{
    // The entry leaves the map before release runs, so hasSwitch is already false by then.
    if (const auto removed = switches.extract(moduleName))
        removed.mapped()->release();
}

}
