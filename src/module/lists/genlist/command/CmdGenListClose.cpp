/*
 * Reopens or hides the list of generals, as the notice's key tells it. The key is read from
 * `type`, or from `callBackObj.curLogic` if that is missing, and other keys are ignored.
 */
#include "CmdGenListClose.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "genListEventType.h"
#include "runtime/core/Log.h"

namespace game {

void CmdGenListClose::execute(const NoticeEvent& notice)
{
    const auto key = notice.body["type"].otherwise(notice.body["callBackObj"]["curLogic"]).toText();
    if (key == logicNameOf(genListEventType::GenSelects_ReOpen)) {
        StartModule(ModuleName::genList);
    } else if (key == logicNameOf(genListEventType::GenSelects_close)) {
        Log::named("genlist").debug("-------------关闭武将列表----------");
        view.hideUi(ModuleName::genList);
    }
}

}
