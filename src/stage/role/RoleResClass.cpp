/*
 * Prepares a fighter's data when its file is handed over, and reports an error under the given
 * name if that fails or no texture list exists.
 */
#include "RoleResClass.h"

#include "RoleData.h"
#include "runtime/core/Log.h"
#include "stage/ErrorReportClass.h"

namespace game {

void RoleResClass::overWriteParam(const std::string& name, const Value& data, const Ready& ready)
{
    BaseResClassOverWriteParam(name, data, ready, false);
    if (attempt([&] { RoleData::fighterDataInit(data["fighterData"]["data"]); }) && getTextureList())
        CallBackFun();
    else
        ErrorReportClass::ReportError(ErrorReportClass::ROLE_FIGHTDATA_ERROR, name);
}

}
