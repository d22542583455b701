/*
 * Carries out the orders of the search dialog: it hides the dialog, asks the proxy to switch the
 * protection, or opens the list of generals with the keys found.
 */
#include "CmdgensControl.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/gensControl/constInfo/ConstinfogensControl.h"
#include "module/gensControl/proxy/ProxygensControl.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"

namespace game {

void CmdgensControl::execute(const NoticeEvent& notice)
{
    const auto order = notice.body["type"];
    if (order == ConstinfogensControl::close) {
        view.hideUi(moduleName);
    } else if (order == ConstinfogensControl::change) {
        GetProxy<ProxygensControl>(moduleName, ConstinfogensControl::GENSCTRL_PROXY)->LoadPHP();
    } else if (order == ConstinfogensControl::showList) {
        auto& item = switchGenDisplay::getInstance().getItem();
        // The item is shared, so former settings are cleared before the new ones, and these are
        // set before the list starts.
        item.clearStyle();
        item.switch_showTheseGens = notice.body["matchArr"];
        item.switch_hideAppoint = GenListDspItem::Close;
        StartModule(ModuleName::genList);
    }
}

}
