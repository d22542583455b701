/*
 * Hides this module's screen on a close order and ignores other types.
 */
#include "CmdmyWorld.h"

#include "app/View.h"
#include "module/myWorld/constInfo/myWorldNames.h"

namespace game {

void CmdmyWorld::execute(const NoticeEvent& notice)
{
    if (notice.body["type"] == ETmyWorld::close)
        view.hideUi(moduleName);
}

}
