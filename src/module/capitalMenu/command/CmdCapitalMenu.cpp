/*
 * Turns the `type` of a menu notice into an action and then hides the capital's menu. A type found
 * in the first table starts a module; one found in the second goes on to the menu bar as a
 * `MainUiOrder` notice, with the button's key as its body. The two tables share no type, so at
 * most one of them acts.
 */
#include "CmdCapitalMenu.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/capitalMenu/constInfo/CapitalMenuNames.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"

namespace game {

namespace {

using namespace CapitalMenuEventType;
using Targets = std::unordered_map<std::string, const char*>;

const Targets& modules()
{
    static const Targets targets {
        { capital_Whb, ModuleName::arena },
        { capital_Qyh, ModuleName::heroCollect },
        { capital_Fbl_collectgen, ModuleName::collectgen },
        { capital_Fbl_honour, ModuleName::Honour },
        { capital_Fbl_assess, ModuleName::assess },
        { capital_Fbl_necromancy, ModuleName::necromancy },
        { capital_Fbl_askGod, ModuleName::askforgod },
        { capital_Jjc_searchGen, ModuleName::gensControl },
        { capital_jqs_choujiang, ModuleName::drawLottery },
        { capital_jqs_combine, ModuleName::combineGens },
        { capital_jqs_weapon, ModuleName::weaponExchange },
    };
    return targets;
}

/** Orders that are forwarded to the menu bar's command, with the key of its button. */
const Targets& menuKeys()
{
    static const Targets targets {
        { capital_Yw, MainUiEventType::Btn_Type_Outside },
        { capital_Tsj, MainUiEventType::Btn_Type_Mission },
        { capital_Jjc_citylist, MainUiEventType::Btn_Type_Citylist },
        { capital_Jjc_allcitys, MainUiEventType::Btn_Type_AllCitys },
        { capital_Jjc_allgens, MainUiEventType::Btn_Type_AllGens },
    };
    return targets;
}

}

void CmdCapitalMenu::execute(const NoticeEvent& notice)
{
    const auto type = notice.body["type"].toText();
    // An empty type leaves the menu as it is.
    if (type.empty())
        return;
    if (const auto module = modules().find(type); module != modules().end())
        StartModule(module->second);
    // `capital_Tsj`, for example, is sent on as `Btn_Type_Mission`.
    if (const auto key = menuKeys().find(type); key != menuKeys().end())
        SetNotice(ModuleName::mainuibtn, MainUiEventType::MainUiOrder, key->second);
    // A type in neither table, such as `capitalClose`, gets here too and just hides the menu.
    view.hideUi(ModuleName::capitalMenu);
}

}
