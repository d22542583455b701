/*
 * Sorts the module's orders by their `type` and hands each to one method of ProxyAdvise, with the
 * single field which that type carries. A type that matches no branch is dropped without a word.
 */
#include "CmdAdvise.h"

#include "app/ShellNames.h"
#include "app/View.h"
#include "module/shell/proxy/ProxyGameState.h"
#include "module/sliceadviser/constInfo/AdviseEventType.h"
#include "module/sliceadviser/proxy/ProxyAdvise.h"

namespace game {

void CmdAdvise::execute(const NoticeEvent& notice)
{
    const auto& order = notice.body;
    const auto type = order["type"];
    const auto proxy = GetProxy<ProxyAdvise>(ModuleName::SliceAdvise, AdviseEventType::ProxyAdvise);
    // Tested ahead of the proxy, so that the screen is hidden and the step completed even when
    // GetProxy() yields null.
    if (type == AdviseEventType::adviseClose)
        close();
    else if (!proxy)
        return;
    else if (type == AdviseEventType::advise)
        proxy->advise(order["gid"].toText());
    else if (type == AdviseEventType::fristNick)
        proxy->setNick(order["nameStr"].toText());
    else if (type == AdviseEventType::imageChose)
        proxy->setImage(order["headPic"].toText());
    else if (type == AdviseEventType::randomNick)
        proxy->suggestNick(order["sex"].toInt());
}

void CmdAdvise::close()
{
    view.hideUi(ModuleName::SliceAdvise);
    if (const auto steps = GetProxy<ProxyGameState>(ModuleName::shell, ShellProxyName::GameState))
        steps->setStepComplete(ProxyGameState::STEP_NEW);
}

}
