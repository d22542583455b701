#include "CmdSliceheader.h"

#include "app/ShellNames.h"
#include "module/shell/proxy/ProxyGameState.h"

namespace game {

void CmdSliceheader::execute(const NoticeEvent&)
{
    if (const auto steps = GetProxy<ProxyGameState>(ModuleName::shell, ShellProxyName::GameState))
        steps->setStepComplete(ProxyGameState::STEP_SHOWHEAD);
}

}
