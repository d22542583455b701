/*
 * Sends the assessment request and turns its reply into a LoadAssessEnd notice; a failed request
 * posts that notice without a body, which the screen takes as no verdict.
 */
#include "ProxyAssess.h"

#include "app/BusinessType.h"
#include "app/View.h"
#include "module/moononceassessment/constInfo/AssessNames.h"
#include "module/moononceassessment/ui/Assess.h"

namespace game {

void ProxyAssess::loadAssessInfo()
{
    send(BusinessType::Assess, record(),
        { .handOn = Sending::HandOn::nothing,
            .onReply = handler(this, &ProxyAssess::onReply),
            .onFailure = handler(this, &ProxyAssess::postFailure) });
}

void ProxyAssess::onReply(const Value& reply)
{
    ReturnUpData(reply["update"]);
    const auto found = reply["returndata"];
    if (!isOk(reply) || !found) {
        // Without a verdict no screen will run the acts later, so they are handed on here.
        ReturnAct(reply["act"]);
        return postFailure();
    }
    const auto verdict
        = record({ { "assessTitle", found["title"] }, { "assessMsg", found["msg"] }, { "doAct", reply["act"] } });
    // With the screen closed, the verdict goes to a message box instead.
    if (View::getInstance().isShown(moduleName))
        SetNotice(moduleName, ETAssess::LoadAssessEnd, verdict);
    else
        Assess::getInstance().tell(verdict);
}

void ProxyAssess::postFailure() { SetNotice(moduleName, ETAssess::LoadAssessEnd); }

}
