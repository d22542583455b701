/*
 * Sorts requests by their type. Requests for player data are handed to ProxyUser together with
 * their callback, while those for configuration tables are answered here before execute returns. A
 * request without a path is ignored.
 */
#include "CmdGetUserData.h"

#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/shell/proxy/ProxyFixedData.h"
#include "module/shell/proxy/ProxyUser.h"
#include "runtime/core/Log.h"
#include "services/Split.h"

namespace game {

void CmdGetUserData::execute(const NoticeEvent& notice)
{
    const auto* ask = notice.body.as<AskDataItem>();
    if (!ask || ask->nodePath.empty())
        return;
    if (ask->type == AskDataItem::DATA_TYPE_USER)
        GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData)
            ->AddAskItem(ask->nodePath, ask->uid, ask->callBackFun, ask->force);
    if (ask->type == AskDataItem::DATA_TYPE_FIXED)
        answerFixed(*ask);
}

void CmdGetUserData::answerFixed(const AskDataItem& ask)
{
    const auto tables = GetProxy<ProxyFixedData>(ModuleName::shell, ShellProxyName::FixedData);
    if (!tables)
        return;
    const auto answers = list();
    // One request may name several tables. "a|b" gives two records, for "a" and then "b", in a
    // single callback.
    for (const auto& path : BaseFun::split(ask.nodePath, '|'))
        answers.push(record({ { "nodePath", path }, { "data", tables->GetFixedData(path) } }));
    // An error in the asker's callback ends here and does not reach the sender of the notice.
    attempt([&] { ask.callBackFun(answers); });
}

}
