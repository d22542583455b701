/*
 * Strips duplicates from a list of changes and merges the rest under the player's own uid. A body
 * that isn't a list changes nothing.
 */
#include "CmdUpData.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/shell/proxy/ProxyUser.h"
#include "services/Utilities.h"

namespace game {

void CmdUpData::execute(const NoticeEvent& notice)
{
    if (notice.body.isList())
        GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData)
            ->UpDataArr(BaseFun::RemovedDuplicates(notice.body), ConstInfo::getInstance().uid);
}

}
