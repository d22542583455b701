/*
 * Runs the equipment exchange screen. The fixed controls appear at once, and the recipe list
 * follows when the tables have arrived. Tab taps and changes in the player's holdings both lead to
 * RefreshUI, which shows the list of the selected tab. A chosen recipe is checked and put to the
 * player in a message box, whose answer goes to the module's command and not back to this class.
 */
#include "CWeaponExchange.h"

#include "app/LanguageInfo.h"
#include "module/weaponExchange/constInfo/CWeaponExcConstinfo.h"
#include "toolkit/ItemSelectTab.h"
#include "toolkit/UIMakerFunction.h"
#include "words/words.h"

namespace game {

void CWeaponExchange::init()
{
    CUi::init();
    const auto& settings = ConstInfo::getInstance();
    const auto background = make<Picture>(STAGE_WIDTH, STAGE_HEIGHT, false, settings.BACKGROUND_ARGB);
    add(make<Bitmap>(background));
    UIMakerFunction::MakeUIByConfig(CWeaponExcConstinfo::UIConfig(), *this, background.get(), &controls,
        whileOpen(&CWeaponExchange::ClickMainContain));
    askData({ .player = "3|0", .tables = "propsConProp.data|pubinfo.data" }, whileOpen(&CWeaponExchange::GetDataOK));
    // The list is redrawn when ingots or props change, for instance after an exchange.
    watchData({ "0.userMoney", Collection::props }, whileOpen(&CWeaponExchange::RefreshUI));
}

void CWeaponExchange::release()
{
    removeAll();
    controls.clear();
    // A null list also tells RefreshUI that there is nothing to draw.
    recipeList = nullptr;
    recipes = {};
    CUi::release();
}

void CWeaponExchange::GetDataOK(const Value& all)
{
    const auto pubinfo = all["pubinfo.data"];
    recipes = { EquipmentRecipe::exchanges(pubinfo), EquipmentRecipe::upgrades(pubinfo) };
    recipeList = make<RecipeList>();
    recipeList->onChoice.add(whileOpen(&CWeaponExchange::onChoice));
    // The list is created after the controls, so it is inserted low in the display order to keep
    // it from covering them.
    addAt(recipeList, 1);
    RefreshUI();
}

void CWeaponExchange::RefreshUI()
{
    // A tab tap or a data change can come before the tables do.
    if (!recipeList)
        return;
    // The tab is remembered so that onChoice looks up the index in the same list that is on show.
    nowSelectIndex = controls.get<ItemSelectTab>(CWeaponExcConstinfo::mainSelect).nowSelected();
    recipeList->show(recipes.at(nowSelectIndex));
}

void CWeaponExchange::ClickMainContain(TouchEvent& event)
{
    event.stop();
    // Closing needs no confirmation, so its `start` goes out directly. For a recipe, `start` waits
    // in the message box's parameters until the player answers. Taps on other controls redraw the
    // list.
    if (event.currentTarget->name == CWeaponExcConstinfo::close)
        postOrder(CWeaponExcConstinfo::command, CWeaponExcConstinfo::close,
            record({ { "start", 1 }, { "startUid", ownUid() } }));
    else
        RefreshUI();
}

void CWeaponExchange::onChoice(int index)
{
    const auto& recipe = recipes.at(nowSelectIndex).at(index);
    // Tested before the box opens, so that the player isn't asked to confirm a recipe he can't pay
    // for.
    if (!recipe.isPossible()) {
        AddMsg(LanguageInfo::text(recipe.isUpgrade ? "weaponUpdate_propNotEnough" : "weaponExchange_propNotEnough"));
        return;
    }
    const auto* type = recipe.isUpgrade ? CWeaponExcConstinfo::update : CWeaponExcConstinfo::exchange;
    // The labels' order matters, because the command acts on button 1. The record comes back to it
    // as the first parameter, for example with type "updateWeapon", selectIndex 3 and start 1.
    AddMsg(recipe.GetExchangeTip(),
        { .btns = { LanguageInfo::text("buts_cancel"), LanguageInfo::text("buts_sure") },
            .callBackEvtType = CWeaponExcConstinfo::command,
            .callBackModuleName = moduleName,
            .paramArr = list({ record({ { "type", type }, { "selectIndex", index }, { "start", 1 } }) }) });
}

}
