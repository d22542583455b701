#include "ProxyAssess.h"

#include "app/BusinessType.h"
#include "module/moononceassessment/constInfo/AssessNames.h"

namespace game {

void ProxyAssess::loadAssessInfo()
{
    send(BusinessType::Assess, record(),
        { .handOn = Sending::HandOn::nothing,
            .onReply = handler(this, &ProxyAssess::takeUpdates),
            .onOk = handler(this, &ProxyAssess::onVerdict),
            .unreadableText = "",
            .lostText = "" });
}

void ProxyAssess::onVerdict(const Value& reply)
{
    if (const auto verdict = reply["returndata"])
        SetNotice(moduleName, ETAssess::LoadAssessEnd,
            record(
                { { "assessTitle", verdict["title"] }, { "assessMsg", verdict["msg"] }, { "doAct", reply["act"] } }));
}

}
