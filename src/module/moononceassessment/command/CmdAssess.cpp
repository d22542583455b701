/*
 * Feeds a notice to the assessment's logic flow and acts on the step it ends up in: Close releases
 * the flow and hides the screen, LoadAssessStart has the proxy fetch the verdict.
 */
#include "CmdAssess.h"

#include "app/View.h"
#include "module/moononceassessment/constInfo/AssessNames.h"
#include "module/moononceassessment/proxy/ProxyAssess.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"

namespace game {

void CmdAssess::execute(const NoticeEvent& notice)
{
    const auto flow = GetProxy<ProxyLogicProcessController>(moduleName, AssessProxyName::ProxyLogicAssess);
    if (!flow->receive(notice.body))
        return;
    if (flow->curLogic->name == ETAssess::Close) {
        flow->releaseLogic();
        view.hideUi(moduleName);
    } else if (flow->curLogic->name == ETAssess::LoadAssessStart) {
        GetProxy<ProxyAssess>(moduleName, AssessProxyName::ProxyAssess)->loadAssessInfo();
    }
}

}
