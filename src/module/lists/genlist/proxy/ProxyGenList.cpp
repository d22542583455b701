#include "ProxyGenList.h"

#include "app/BusinessType.h"

namespace game {

void ProxyGenList::FinishWork(
    const std::string& general, bool isFinished, int acceleration, bool hide, bool showProgress)
{
    if (general.empty())
        return;
    const auto info = record({ { "gid", general } });
    if (hide)
        info.set("hide", 1);
    if (!isFinished && acceleration <= 0)
        info.set("working", "stop");
    if (!isFinished && acceleration > 0)
        info.set("accelerate", acceleration);
    ServerInterface(BusinessType::Gen_FinishWork, info, handler(this, &ProxyGenList::onReply),
        handler(this, &ProxyGenList::onFailure), showProgress);
}

void ProxyGenList::onReply(const Value& reply)
{
    ReturnUpData(reply["update"]);
    ReturnAct(reply["act"]);
}

}
