/*
 * Reads the answer to a box that CmdAct::msgex has opened, with that act's JSON object under
 * "param". The index of the pressed button and the index of the chosen option each lead to an act,
 * and its type decides what happens.
 */
#include "CmdActMsgEx.h"

#include "ActModule.h"

#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/msgbox/constInfo/MsgboxNames.h"
#include "module/shell/proxy/ProxyUser.h"
#include "runtime/core/Log.h"
#include "runtime/system/System.h"

namespace game {

void CmdActMsgEx::execute(const NoticeEvent& notice)
{
    const auto& answer = notice.body;
    if (answer["type"] != MsgboxEventType::MsgBoxCallBack)
        return;
    const auto box = answer["param"];
    // The button's act runs before the option's. Each has its own attempt, so if one fails the
    // other still runs, and an absent act matches no type and does nothing.
    for (const auto& act :
        { box["btns"][answer["btnSltIndex"].toInt()]["act"], box["options"][answer["optionsSltIndex"].toInt()]["act"] })
        attempt([&] { run(act); });
}

void CmdActMsgEx::run(const Value& act)
{
    if (act["type"] == "runModule")
        openModuleByAct(act["moduleName"].toText(), act["switchData"], false);
    if (act["type"] == "geturl")
        openInBrowser(act["url"].toText());
    if (act["type"] != "updata")
        return;
    // Turns the list of { key, value } entries into one record for the server. Entries without a
    // key are left out, and a repeated key is set again by the later entry.
    const auto info = record();
    for (const auto& entry : act["callBackValue"].items())
        if (entry["key"])
            info.set(entry["key"], entry["value"]);
    GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData)->MsgServerInterface(act["cbType"].toInt(), info);
}

}
