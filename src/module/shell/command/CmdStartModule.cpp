/*
 * Registers the module named by the notice's body before showing it. An exception from showing is
 * logged and reported here, so it doesn't reach the notice's sender.
 */
#include "CmdStartModule.h"

#include "app/Facade.h"
#include "app/View.h"
#include "runtime/core/Log.h"

namespace game {

void CmdStartModule::execute(const NoticeEvent& notice)
{
    const auto module = notice.body.toText();
    Facade::getInstance().registerModule(module);
    try {
        view.showUi(module);
    } catch (const std::exception& error) {
        logLine(module + " does not open: " + error.what());
        ErrorReport(3, "&moduleName=" + module + "&msg=" + error.what());
    }
}

}
