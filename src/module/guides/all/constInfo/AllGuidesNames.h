#pragma once

namespace game {

constexpr auto AllGuidesCommandName = "allguides"; // the notice that carries a `GuideReport`

namespace AllGuidesProxyName {
constexpr auto AllGuides = "allguides";
}

/** The values of `logicName` in a `GuideReport`. */
namespace ETAllGuidesModuleData {
constexpr auto ModifyCurPoweredModules = "modifycurpoweredmodules";
constexpr auto ModifyModuleStatus = "modifymodulestatus";
constexpr auto ModifyModuleDspAreaItem_Add = "modifymoduledspareaitem_add";
constexpr auto ModifyModuleDspAreaItem_Delete = "modifymoduledspareaitem_delete";
constexpr auto ModifyModuleDspAreaItem_Clear = "modifymoduledspareaitem_clear";
constexpr auto ModifyModuleItem = "modifymoduleitem"; // status and area at once
constexpr auto ModifyModuleData = "modifymoduledata";
constexpr auto ModifyModuleData_Clear = "modifymoduledata_clear";
}

}
