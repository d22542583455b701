/*
 * Opens or closes the web view on request. The address is stored before the module starts, because
 * the view loads it from switchRunweb; an empty address opens nothing.
 */
#include "CmdRunweb.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/runweb/constInfo/RunwebEventType.h"
#include "module/runweb/stateswitch/switchRunweb.h"

namespace game {

void CmdRunweb::execute(const NoticeEvent& notice)
{
    const auto type = notice.body["type"];
    const auto url = notice.body["url"].toText();
    if (type == RunwebEventType::Order_close)
        view.hideUi(ModuleName::runweb);
    if (type == RunwebEventType::Order_showWeb && !url.empty()) {
        switchRunweb::getInstance().url = url;
        StartModule(ModuleName::runweb);
    }
}

}
