/*
 * Turns the key of a menu button into the opening of a module or another action. `execute` offers
 * the key to four openers that work from tables or fixed keys, and then looks it up in a map of
 * member functions. Most openers first write what the new screen should show into a shared state
 * object, such as the ones for generals, cities or the menu bar, and only then start the module.
 * Lists of lords are instead opened by a notice that carries their settings. The tutorial and the
 * code dialog stay referenced by the command, because they end through handlers bound to it.
 */
#include "CmdMainUi.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/chatRoom/stateswitch/switchChatroom.h"
#include "module/details/userdetail/stateswitch/switchUserDetail.h"
#include "module/lists/citylist/stateswitch/switchCityDisplay.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/lists/userlist/constInfo/UserListNames.h"
#include "module/lists/userlist/stateswitch/UserListItem.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "module/mainuibtn/proxy/ProxyMainUiBtn.h"
#include "module/mainuibtn/stateswitch/switchMainUi.h"
#include "module/mainuimsg/constInfo/MainUIMsgNames.h"
#include "module/mainuimsg/proxy/ProxyMainUIMsg.h"
#include "module/map/stateswitch/switchMap.h"
#include "module/missions/stateswitch/SwitchMission.h"
#include "module/shop/stateswitch/switchShop.h"
#include "module/useraccount/AccountManager.h"
#include "services/Cookie.h"
#include "toolkit/AddGuideMovie.h"
#include "toolkit/InputString_v1.h"
#include "toolkit/MainFont.h"

namespace game {

namespace {

using namespace MainUiEventType;
using Generals = GenListStyle;

/** Which generals a button lists. */
struct GeneralsRow {
    std::string key;
    const char* tip;
    const char* emptyTip = ""; // shown when the list is empty
    std::vector<Value> masters = {}; // all of them when empty
    // Pointers to flags of the style, so that a row can name the switches it needs. `openGenerals`
    // sets those in `on` first and clears those in `off` afterwards, so a flag in both would end
    // as false.
    std::vector<bool Generals::*> on = {};
    std::vector<bool Generals::*> off = {};
    bool isEverywhere = false; // generals in all cities, not only in the player's
    bool isRemembered = false; // restores the sort order that the player chose last
    // Starts the menu bar's module as well, just before the list's.
    bool refreshesMenu = false;
};

// Built on the first call and kept until the program ends, so the row pointers that `findRow`
// hands out stay valid.
const std::vector<GeneralsRow>& generalsTable()
{
    static const std::vector<GeneralsRow> rows {
        { .key = Btn_Type_Genlist,
            .tip = "genList_tip_showGensNum",
            .on = { &Generals::control_showBatchRest },
            .isRemembered = true,
            .refreshesMenu = true },
        { .key = Btn_Type_MyGen,
            .tip = "genList_tip_showGensNum",
            .on = { &Generals::control_showBatchRest },
            .isRemembered = true,
            .refreshesMenu = true },
        { .key = Btn_Type_GensAll,
            .tip = "genList_tip_showGensNum",
            .on = { &Generals::control_showBanquetMinisters, &Generals::control_showBatchRest },
            .off = { &Generals::switch_hideAppoint },
            .isRemembered = true },
        { .key = Btn_Type_GensWorking,
            .tip = "genList_tip_gensWorking",
            .emptyTip = "genList_tip_gensNoWorking",
            .masters = { -1 },
            .on = { &Generals::switch_hideNoWorking, &Generals::control_showBatchPayToBut } },
        { .key = Btn_Type_GensMilitaryPost,
            .tip = "genList_tip_gensMilitaryPost",
            .emptyTip = "genList_tip_gensNoMilitaryPost",
            .masters = { -1 },
            .on = { &Generals::switch_hideWorking, &Generals::switch_hideCivilian, &Generals::control_showBatchRest,
                &Generals::control_showBatchPractice } },
        { .key = Btn_Type_GensCivilian,
            .tip = "genList_tip_gensCivilian",
            .emptyTip = "genList_tip_gensNoCivilian",
            .masters = { -1 },
            .on = { &Generals::switch_hideWorking, &Generals::switch_hideMilitaryPost, &Generals::control_showBatchRest,
                &Generals::control_showBatchPractice } },
        { .key = Btn_Type_GensOther,
            .tip = "genList_tip_gensOthers",
            .emptyTip = "genList_tip_gensNoOthers",
            .masters = { -2, -4 },
            .on = { &Generals::switch_hideWorking } },
        { .key = Btn_Type_AllGens, .tip = "genList_tip_allGensNum", .isEverywhere = true },
    };
    return rows;
}

/** Null for a key without a row. */
template <class Row> const Row* findRow(const std::vector<Row>& rows, const std::string& key)
{
    const auto found = std::find_if(rows.begin(), rows.end(), [&](const Row& row) { return row.key == key; });
    // The result points into `rows`, so it must not be used longer than the table lives.
    return found == rows.end() ? nullptr : &*found;
}

/** Restores the sort order that the player chose last. */
void sortAsBefore(Generals& generals)
{
    // Both keys are set even when no order has been stored yet. Only the order itself depends on
    // the cookie.
    generals.sort_SaveKey = "genList";
    generals.control_saveGensNumToCookieKey = "mainUiBut";
    const auto& store = Cookie::getInstance().cookie;
    const auto sort = store["genListClass"].toText();
    // Without a stored order, the sort class and direction stay as `openGenerals` left them after
    // `clearStyle`.
    if (sort.empty())
        return;
    generals.sort_SortPowClass = genSortNamed(sort);
    generals.sort_IsDescending = bool(store["genListDescending"]);
}

/** Which lords a button lists. */
struct PlayersRow {
    std::string key;
    // Serves as a bit position: `showWorld` passes it on as a mask with one bit set.
    UserListItem::Type type;
    // The varying part of a file name: "ace" becomes "res/showpic/userlist/userlist_ace.png".
    const char* emptyPicture; // shown when the list is empty
};

// `openPlayers` uses this table to recognise a key, `showWorld` to look up its row. A key needs a
// row here before it may be given to `showWorld`.
const std::vector<PlayersRow>& playersTable()
{
    static const std::vector<PlayersRow> rows {
        { Btn_Type_My, UserListItem::Type_My, "my" },
        { Btn_Type_Gs, UserListItem::Type_Ace, "ace" },
        { Btn_Type_Gz, UserListItem::Type_Care, "care" },
        { Btn_Type_Enemy, UserListItem::Type_Enemy, "enemy" },
        { Btn_Type_Fans, UserListItem::Type_Fans, "fans" },
        { Btn_Type_Strategy, UserListItem::Type_Strategy, "strategy" },
        { Btn_Type_GroupEnemy, UserListItem::Type_Group, "groupenemy" },
    };
    return rows;
}

}

// The notice's body is the button's key. A key that no opener and no entry of the map knows is
// ignored: "more", for example, runs through all of them without effect, as that button only opens
// a drop-down list.
void CmdMainUi::execute(const NoticeEvent& notice)
{
    const auto key = notice.body.toText();
    // The first opener that returns true ends the chain, so at most one of them acts on a key.
    if (openGenerals(key) || openCities(key) || openPlayers(key) || openByName(key))
        return;
    // Holds pointers to members, not handlers bound to an object, so one static map serves
    // whichever command object runs it.
    static const std::unordered_map<std::string, void (CmdMainUi::*)()> orders {
        { Btn_type_Capital, &CmdMainUi::openCapital },
        { Btn_Type_Outside, &CmdMainUi::openWildArea },
        { Btn_type_Map, &CmdMainUi::openMap },
        { Btn_Type_Msg, &CmdMainUi::openMail },
        { Btn_Type_ChatRoom, &CmdMainUi::openChat },
        { Btn_Type_Shop, &CmdMainUi::openShop },
        { Btn_Type_Mission, &CmdMainUi::openMissions },
        { Btn_Type_Useraccount, &CmdMainUi::openOwnCard },
        { Btn_Type_ContactUs, &CmdMainUi::writeToGameMaster },
        { Btn_Type_Openforum, &CmdMainUi::openForum },
        { Btn_Type_Gift, &CmdMainUi::askGift },
        { Btn_Type_ActivationCode, &CmdMainUi::askInvitationCode },
        { "bugReport", &CmdMainUi::expand },
    };
    if (const auto order = orders.find(key); order != orders.end())
        (this->*order->second)();
}

// Fills the shared style of the generals' list from the key's row. A row names only some of the
// settings, so `clearStyle` has to run before the row is applied, and the module is started when
// all is set.
bool CmdMainUi::openGenerals(const std::string& key) const
{
    const auto* row = findRow(generalsTable(), key);
    if (!row)
        return false;
    auto& generals = switchGenDisplay::getInstance().getItem();
    generals.clearStyle();
    // Skipped for `Btn_Type_AllGens` alone, whose list spans all cities.
    if (!row->isEverywhere)
        generals.switch_showCity = list({ -1 });
    if (!row->masters.empty())
        generals.switch_showMaster = list(row->masters);
    for (const auto flag : row->on)
        generals.*flag = true;
    // Comes after the `on` flags. Of the present rows only `Btn_Type_GensAll` uses it, to switch
    // `switch_hideAppoint` off.
    for (const auto flag : row->off)
        generals.*flag = false;
    generals.control_selectGensTip = LanguageInfo::text(row->tip);
    generals.control_noSelectGensTip = LanguageInfo::text(row->emptyTip);
    if (row->isRemembered)
        sortAsBefore(generals);
    if (row->refreshesMenu)
        StartModule(ModuleName::mainuibtn);
    StartModule(ModuleName::genList);
    return true;
}

// Handles two keys. The player's own cities get a type filter and a sort class; for the list of
// all cities both stay as `clearStyle` leaves them.
bool CmdMainUi::openCities(const std::string& key) const
{
    const bool isOwn = key == Btn_Type_Citylist;
    if (!isOwn && key != Btn_Type_AllCitys)
        return false;
    auto& cities = switchCityDisplay::getInstance();
    cities.clearStyle();
    cities.control_selectCitysTip
        = LanguageInfo::text(isOwn ? "cityList_tip_showCitysNum" : "cityList_tip_allCitysNum");
    if (isOwn) {
        cities.switch_showCityType = list({ -1 });
        cities.sort_SortPowClass = "module.lists.citylist.api.conditionals.csort_ByStatus";
    }
    StartModule(ModuleName::cityList);
    return true;
}

bool CmdMainUi::openPlayers(const std::string& key) const
{
    // This check also protects `showWorld`, which uses the row without testing it for null.
    if (!findRow(playersTable(), key))
        return false;
    // Stores the key in `UserListType` before the menu bar's module is started with the world's
    // buttons.
    showWorld(key);
    switchMainUi::getInstance().setType(switchMainUi::TYPE_2nd);
    StartModule(ModuleName::mainuibtn);
    return true;
}

// The key must have a row in `playersTable`. `openPlayers` tests that, and `openWildArea` passes
// `Btn_Type_My`, which has one.
void CmdMainUi::showWorld(const std::string& key) const
{
    switchMainUi::getInstance().UserListType = key;
    const auto* row = findRow(playersTable(), key);
    const auto players = make<UserListItem>();
    players->UID = ConstInfo::getInstance().uid;
    // Turns the type into a mask: a type with the value 3 would give 1 << 3 = 8.
    players->userType = 1u << row->type;
    players->noUserTipPicUrl = std::string("res/showpic/userlist/userlist_") + row->emptyPicture + ".png";
    players->sort_IsDescending = false;
    // The list is opened by a notice and not by `StartModule`, because the notice can carry the
    // item with its settings.
    SetNotice(
        ModuleName::userList, UserListCommandName, record({ { "type", ETUserList::Start }, { "item", players } }));
    view.hideUi(ModuleName::MsgLine);
}

// Opens the same list as the `Btn_Type_My` button, but comes from the map: it also hides the map's
// `mainuimsg` and only refreshes the menu bar instead of starting its module.
void CmdMainUi::openWildArea()
{
    showWorld(Btn_Type_My);
    switchMainUi::getInstance().setType(switchMainUi::TYPE_2nd);
    view.hideUi(ModuleName::mainuimsg);
    view.refreshUi(ModuleName::mainuibtn);
}

// For modules that need no state set before they start. The key may differ from the module's name,
// as "tigerlist" does, which opens the arena.
bool CmdMainUi::openByName(const std::string& key) const
{
    static const std::unordered_map<std::string, const char*> modules {
        { Btn_type_Group, ModuleName::group },
        { Btn_Type_System, ModuleName::systemSet },
        { "heroCollect", ModuleName::heroCollect },
        { "assess", ModuleName::assess },
        { "Honour", ModuleName::Honour },
        { "collectgen", ModuleName::collectgen },
        { "tigerlist", ModuleName::arena },
    };
    const auto module = modules.find(key);
    if (module == modules.end())
        return false;
    StartModule(module->second);
    return true;
}

void CmdMainUi::openMap()
{
    // Must precede the start of the menu bar's module below. `setType` itself swaps in the new
    // players' menu, so this one call serves both kinds of player.
    switchMainUi::getInstance().setType(switchMainUi::TYPE_1st);
    switchMap::getInstance().clearStyle();
    for (const auto* module : { ModuleName::mainuibtn, ModuleName::map, ModuleName::mainuimsg, ModuleName::MsgLine })
        StartModule(module);
}

void CmdMainUi::openMail()
{
    auto& settings = ConstInfo::getInstance();
    // Must run before `SetSeenMails`, which overwrites the seen count used here. With 12 mails of
    // which 9 were seen this gives 3; after the call below it would give 12 - 12 = 0.
    settings.newMsgNum = settings.msgNum - switchMainUi::getInstance().msgNum;
    GetProxy<ProxyMainUiBtn>(ModuleName::mainuibtn, MainUiProxyName::MainUiBtn)->SetSeenMails(settings.msgNum);
    StartModule(ModuleName::mail);
}

void CmdMainUi::openChat()
{
    auto& chat = switchChatroom::getInstance();
    chat.UID = ConstInfo::getInstance().uid;
    chat.fir = true;
    StartModule(ModuleName::chatroom);
}

void CmdMainUi::openShop()
{
    auto& shop = switchShop::getInstance();
    shop.clearStyle();
    shop.moduleType = 1;
    StartModule(ModuleName::shop);
}

void CmdMainUi::openMissions()
{
    auto& missions = SwitchMission::getInstance();
    missions.clearStyle();
    // Set after `clearStyle`, so that the clearing can't undo the choice of mission.
    missions.optionType = SwitchMission::currentMission();
    missions.missionType = SwitchMission::nomarlTask;
    StartModule(ModuleName::Missions);
}

void CmdMainUi::openOwnCard()
{
    switchUserDetail::getInstance().getItem().clearStyle();
    StartModule(ModuleName::userDetail);
}

void CmdMainUi::writeToGameMaster() { ShowSendEmail(LanguageInfo::text("default_gm_name"), ConstInfo::GM_UID); }
void CmdMainUi::openForum() { AccountManager::getInstance().EnterForumCenter(); }
void CmdMainUi::expand() { AccountManager::getInstance().ExpandInterface(); }

void CmdMainUi::askGift()
{
    // Without a registered `mainuimsg` proxy the button does nothing.
    if (const auto hud = GetProxy<ProxyMainUIMsg>(ModuleName::mainuimsg, MainUIMsgProxyName::ProxyMainUi))
        hud->GetUserListGift();
}

/** The tutorial plays above the capital's menu, the first time only. */
void CmdMainUi::openCapital()
{
    // Keeps a reference to the shared movie until `PlayMcEnd` drops it.
    guideMovie = Ref<AddGuideMovie>(&AddGuideMovie::getInstance());
    // The movie goes into the top level before `init` receives `PlayMcEnd`. That handler hides the
    // top level, so the movie has to be there already, however early the call comes.
    AddDisObjInTopLevel(guideMovie);
    guideMovie->init(app().stage, handler(this, &CmdMainUi::PlayMcEnd), "AdviserCapitalMenu");
    StartModule(ModuleName::capitalMenu);
}

// Takes the tutorial off the screen first and then lets go of it. The capital's menu, started by
// `openCapital`, is left open.
void CmdMainUi::PlayMcEnd()
{
    HideTopLevel();
    guideMovie = nullptr;
}

void CmdMainUi::askInvitationCode()
{
    // The dialog and its handler are made once. `Refresh` below passes the texts and input rules
    // anew each time it is opened.
    if (!codeDialog) {
        codeDialog = make<InputString_v1>();
        codeDialog->Init();
        codeDialog->inputCallBackFun = handler(this, &CmdMainUi::onInvitationCode);
    }
    codeDialog->Refresh({ .title = LanguageInfo::text("mainuibtn_activationCode_title"),
        .above = mainMarkup(LanguageInfo::text("mainuibtn_activationCode_above"), 28, "#ffffff"),
        .below = mainMarkup(LanguageInfo::text("mainuibtn_activationCode_below"), 22, "#ffffff"),
        .multiline = false,
        .allowedLetters = "A-Za-z0-9" });
    AddDisObjInTopLevel(codeDialog);
}

void CmdMainUi::onInvitationCode(const std::string& code)
{
    // Closes the dialog whatever was entered. An empty code counts as leaving it, so no request is
    // sent.
    HideTopLevel();
    if (!code.empty())
        GetProxy<ProxyMainUiBtn>(ModuleName::mainuibtn, MainUiProxyName::MainUiBtn)->UseActivationCode(code);
}

}
