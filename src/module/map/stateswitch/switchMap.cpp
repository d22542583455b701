#include "switchMap.h"

namespace game {

void switchMap::clearStyle()
{
    type = MAPTYPE_NORMAL;
    // New lists, because the old ones are shared with the module that set them.
    sltCityArr = list();
    markCityArr = list();
    moduleName = commandName = errTip = openModuleName = "";
    callBackObj = tipData = {};
    selectFinishOpen = false;
}

}
