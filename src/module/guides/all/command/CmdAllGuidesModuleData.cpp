/*
 * Applies one report from a notice to the shared ModulesManager. execute passes the body to note,
 * which handles the list of powered screens, module status and module data, and then to noteAreas,
 * which handles screen areas. Each compares `logicName` with its own orders, so a report with an
 * unknown order changes nothing. Without the proxy or a body the notice is dropped.
 */
#include "CmdAllGuidesModuleData.h"

#include "app/ModuleName.h"
#include "module/guides/all/constInfo/AllGuidesNames.h"
#include "module/guides/all/proxy/ProxyAllGuidesModuleData.h"
#include "services/DataTree.h"

namespace game {

namespace {

// Gives no area unless the report has both an area and a key. noteAreas passes a key even when the
// report lacks one, so this keeps nameless areas from being stored.
std::optional<Rectangle> areaOf(const Value& report)
{
    const auto area = report["dspArea"];
    if (!area || !report["dspKey"])
        return {};
    return Rectangle { area["x"].toNumber(), area["y"].toNumber(), area["width"].toNumber(),
        area["height"].toNumber() };
}

}

void CmdAllGuidesModuleData::execute(const NoticeEvent& notice)
{
    const auto proxy = GetProxy<ProxyAllGuidesModuleData>(ModuleName::AllGuides, AllGuidesProxyName::AllGuides);
    if (!proxy || !notice.body)
        return;
    note(*proxy->modulesStatus, notice.body);
    noteAreas(*proxy->modulesStatus, notice.body);
}

void CmdAllGuidesModuleData::note(ModulesManager& modules, const Value& report)
{
    const auto order = report["logicName"];
    const auto module = report["moduleName"].toText();
    if (order == ETAllGuidesModuleData::ModifyCurPoweredModules) {
        // A report without a list leaves the optional unset, while an empty list leaves an empty
        // vector.
        modules.curPoweredModules.reset();
        if (report["curPoweredModules"].isList()) {
            auto& names = modules.curPoweredModules.emplace();
            for (const auto& name : report["curPoweredModules"].items())
                names.push_back(name.toText());
        }
    }
    if (order == ETAllGuidesModuleData::ModifyModuleStatus)
        modules.modifyModuleItemByName(module, report["moduleStatus"].toInt(), false);
    // getModuleDataByName creates an item for an unknown name, so an empty name would add a
    // nameless one. The status call above needs no such test, as modifyModuleItemByName ignores
    // empty names.
    if (module.empty())
        return;
    if (order == ETAllGuidesModuleData::ModifyModuleData)
        BaseFun::UpData(report["moduleData"], modules.getModuleDataByName(module));
    if (order == ETAllGuidesModuleData::ModifyModuleData_Clear)
        modules.getModuleDataByName(module).clear();
}

void CmdAllGuidesModuleData::noteAreas(ModulesManager& modules, const Value& report)
{
    constexpr int same = ModulesManager::sameStatus;
    const auto order = report["logicName"];
    const auto module = report["moduleName"].toText(), key = report["dspKey"].toText();
    // If areaOf finds no area, this call deletes the key instead of adding it.
    if (order == ETAllGuidesModuleData::ModifyModuleDspAreaItem_Add)
        modules.modifyModuleItemByName(module, same, false, key, areaOf(report));
    if (order == ETAllGuidesModuleData::ModifyModuleDspAreaItem_Delete)
        modules.modifyModuleItemByName(module, same, false, key);
    if (order == ETAllGuidesModuleData::ModifyModuleDspAreaItem_Clear)
        modules.modifyModuleItemByName(module, same, true);
    if (order == ETAllGuidesModuleData::ModifyModuleItem)
        modules.modifyModuleItemByName(
            module, report["moduleStatus"].toInt(), bool(report["isClearBefor"]), key, areaOf(report));
}

}
