#include "switchMap.h"

namespace game {

void switchMap::clearStyle()
{
    type = MAPTYPE_NORMAL;
    // New lists: those of before belong to whoever handed them over.
    sltCityArr = list();
    markCityArr = list();
    moduleName = commandName = errTip = openModuleName = "";
    callBackObj = tipData = {};
    selectFinishOpen = false;
}

}
