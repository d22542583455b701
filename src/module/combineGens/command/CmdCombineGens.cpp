/*
 * Carries out the orders of the combining screen: it opens the list of generals, hands picks and
 * requests to the proxy, or hides the screen. The list is set up through one shared item and then
 * started as a module. The pick comes back to this same command as REOPEN, and the proxy passes it
 * on to the screen as a notice.
 */
#include "CmdCombineGens.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/combineGens/constInfo/ETCombineGens.h"
#include "module/combineGens/proxy/ProxyCombineGens.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "words/words.h"

namespace game {

void CmdCombineGens::execute(const NoticeEvent& notice)
{
    const auto& body = notice.body;
    // The list gets its order as an array, so the first element of `param` counts if there is one;
    // other orders stand in `type`.
    const auto order = body["param"] ? body["param"][0] : body["type"];
    const auto proxy = GetProxy<ProxyCombineGens>(moduleName, ETCombineGens::PROXYNAME);
    if (order == ETCombineGens::REOPEN)
        proxy->genSelected(body);
    else if (order == ETCombineGens::CLOSE)
        view.hideUi(moduleName);
    else if (order == ETCombineGens::OPEN_GENLIST)
        openGenList(body);
    else if (order == ETCombineGens::COMBINE_GENS)
        proxy->combineGens(body);
}

void CmdCombineGens::openGenList(const Value& filters)
{
    auto& item = switchGenDisplay::getInstance().getItem();
    // The item is shared, so it is cleared before the new settings go in; otherwise those of an
    // earlier opener would remain.
    item.clearStyle();
    item.UID = ownUid();
    item.switch_showMaster = list({ GenListStyle::servingGenerals });
    item.switch_hideAppoint = false;
    item.switch_hideWorking = item.switch_hideGirl = true;
    item.control_selectMaxGensNum = 1;
    item.control_isCloseAfterSelectGens = true;
    item.openerModuleName = moduleName;
    item.openerCommandName = ETCombineGens::COMMANDNAME;
    item.openerParamsArr = list({ ETCombineGens::REOPEN });
    item.control_noSelectGensTip = filters["control_noSelectGensTip"].otherwise("").toText();
    item.switch_showByQuality = filters["switch_showByQuality"].otherwise(item.switch_showByQuality);
    item.switch_showTheseGens = filters["switch_showTheseGens"];
    item.switch_hideGensById = filters["switch_hideGensById"];
    item.switch_hideGensByConfId = filters["switch_hideGensByConfId"];
    if (const auto surname = filters["switch_showByFirstname"])
        item.switch_showByFirstname = surname.toText();
    else
        item.switch_showTheseConfGens = filters["switch_showTheseConfGens"];
    StartModule(ModuleName::genList);
}

}
