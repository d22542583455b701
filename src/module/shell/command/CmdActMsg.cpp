/*
 * Sends on the act at the pressed button's index as a list of one, and does nothing if there is no
 * act at that place.
 */
#include "CmdActMsg.h"

#include "app/ModuleName.h"
#include "app/ShellNames.h"

namespace game {

void CmdActMsg::execute(const NoticeEvent& notice)
{
    const auto act = notice.body["param"][notice.body["btnSltIndex"]];
    if (act)
        SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ act }));
}

}
