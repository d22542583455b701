/*
 * Draws the menu bar with its buttons and drop-down list, and reports what the player chose
 * through `callBackFun`. `setCurType` picks a set of buttons and `showSet` places them;
 * `setWorldType` moves the mark among the lists of lords. A tap goes to `press`, which reports the
 * key at once or opens the drop-down list, whose entries come back through `onListEntry`. Buttons
 * are kept in `buttons` once made, so a change of set only detaches and re-attaches them.
 */
#include "CMainMenu.h"

#include "MainUIBtn.h"

#include "app/ConstInfo.h"
#include "app/DoubleTapGuard.h"
#include "app/LanguageInfo.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "module/mainuibtn/stateswitch/switchMainUi.h"
#include "runtime/core/App.h"
#include "services/Cookie.h"
#include "services/Drawing.h"
#include "services/OperatorsAPI.h"
#include "toolkit/StageCover.h"

namespace game {

namespace {

using namespace MainUiEventType;

// The two paths under which `GetInfoOk` files the data and `showCapital` looks it up. They must
// equal the `nodePath` of the answers.
constexpr auto profilePath = "4";
constexpr auto tablePath = "pubinfo.data";
constexpr int smallButtonDrop = 10;
constexpr int selectedRise = 10;

struct Entry {
    // Key of the button's text, which the constructor looks up through `LanguageInfo`.
    const char* name;
    const char* key;
};
using Entries = std::vector<Entry>;

const Entries& generalLists()
{
    static const Entries entries { { "mainuibtn_btnName_gensAll", Btn_Type_GensAll },
        { "mainuibtn_btnName_gensWorking", Btn_Type_GensWorking },
        { "mainuibtn_btnName_gensMilitaryPost", Btn_Type_GensMilitaryPost },
        { "mainuibtn_btnName_gensCivilian", Btn_Type_GensCivilian },
        { "mainuibtn_btnName_gensOther", Btn_Type_GensOther } };
    return entries;
}

const Entries& moreButtons()
{
    static const Entries entries { { "mainuibtn_btnName_useraccount", Btn_Type_Useraccount },
        { "mainuibtn_btnName_forum", Btn_Type_Openforum }, { "mainuibtn_btnName_system", Btn_Type_System } };
    return entries;
}

struct ButtonRow {
    const char* type;
    const char* icon;
    // A function, so that null can mark a button without a drop-down list.
    const Entries& (*entries)() = nullptr; // of its drop-down list
    // Whether the button can carry the mark. `setWorldType` ignores keys without this.
    bool isSelectable = false;
};

// Each key listed in `keysOf` needs a row here, since `showSet` fetches it with `at`, which throws
// for a missing key.
const std::map<std::string, ButtonRow>& buttonTable()
{
    constexpr auto big = MenuBtnData::MenuBtn_Big, small = MenuBtnData::MenuBtn_Small;
    static const std::map<std::string, ButtonRow> rows {
        { Btn_Type_Shop, { big, "CMenu_icon_shop" } },
        { Btn_type_Capital, { big, "CMenu_icon_capital" } },
        { Btn_Type_Genlist, { big, "CMenu_icon_genlist", generalLists } },
        { Btn_Type_MyGen, { big, "CMenu_icon_myGen", generalLists } },
        { Btn_type_More, { small, "CMenu_icon_more", moreButtons } },
        { Btn_Type_Msg, { small, "CMenu_icon_msg" } },
        { Btn_Type_ChatRoom, { small, "CMenu_icon_chatroom" } },
        { Btn_type_Group, { small, "CMenu_icon_group" } },
        { Btn_type_Map, { big, "CMenu_icon_map" } },
        { Btn_Type_My, { big, "CMenu_icon_ywer", nullptr, true } },
        { Btn_Type_Gz, { big, "CMenu_icon_ygz", nullptr, true } },
        { Btn_Type_Enemy, { big, "CMenu_icon_ycr", nullptr, true } },
        { Btn_Type_Fans, { big, "CMenu_icon_yfs", nullptr, true } },
        { Btn_Type_Gs, { big, "CMenu_icon_ygs", nullptr, true } },
        { Btn_Type_Strategy, { big, "CMenu_icon_yzl", nullptr, true } },
        { Btn_Type_GroupEnemy, { big, "CMenu_icon_groupEnemy", nullptr, true } },
        { Btn_Type_LifeAndDeath, { big, "CMenu_icon_groupEnemy", nullptr, true } },
        { Btn_Type_Gift, { big, "CMenu_icon_gift" } },
    };
    return rows;
}

/** The button keys of a set, in the order in which they are placed; empty for an unknown set. */
const std::vector<std::string>& keysOf(const std::string& set)
{
    // Static because the function returns a reference, which must outlive the call.
    static const std::vector<std::string> none;
    static const std::vector<std::string> worldKeys { Btn_Type_My, Btn_Type_Gz, Btn_Type_Enemy, Btn_Type_Fans,
        Btn_Type_Gs, Btn_Type_Strategy, Btn_Type_GroupEnemy, Btn_Type_Gift };
    static const std::map<std::string, std::vector<std::string>> sets {
        { CMainMenu::MenuType_MapMenu_New,
            { Btn_type_Capital, Btn_Type_Shop, Btn_Type_MyGen, Btn_type_More, Btn_Type_Msg, Btn_Type_ChatRoom } },
        { CMainMenu::MenuType_MapMenu,
            { Btn_type_Capital, Btn_Type_Shop, Btn_Type_Genlist, Btn_type_More, Btn_Type_Msg, Btn_Type_ChatRoom,
                Btn_type_Group } },
        { CMainMenu::MenuType_World, worldKeys },
        { CMainMenu::MenuType_WorldTwo, worldKeys },
    };
    const auto found = sets.find(set);
    return found == sets.end() ? none : found->second;
}

}

// The drop-down lists are complete, with the channel's entries, before any button receives one.
// The drop-down layer is added before the bar and so lies beneath it; its cover doesn't take the
// taps meant for the bar's buttons.
CMainMenu::CMainMenu()
{
    CUi::init();
    for (const auto& [key, row] : buttonTable())
        if (row.entries) {
            lists[key] = list();
            for (const auto& entry : row.entries())
                lists[key].push(record({ { "name", LanguageInfo::text(entry.name) }, { "key", entry.key } }));
        }
    addChannelLists();
    addDropDown();
    addBar();
    // Keeps touches from reaching the map and other listeners on the stage.
    onPress.add(handler(this, &CMainMenu::keep));
    onRelease.add(handler(this, &CMainMenu::keep));
}

// Appends configured entries behind the built-in ones of the same button. Only buttons that have a
// list in `buttonTable` are looked up, so the configuration can't give a list to another button.
void CMainMenu::addChannelLists()
{
    const auto added = OperatorsAPI::getInstance().cfgData["BtnConData"];
    for (const auto& [key, entries] : lists)
        for (const auto& entry : added[key].items())
            entries.push(entry);
}

void CMainMenu::addDropDown()
{
    dropLayer = make<Sprite>();
    dropLayer->add(stageCover());
    dropLayer->onTap.add(handler(this, &CMainMenu::hideDropDown));
    dropList = make<CcapitalList>(ConstInfo::getInstance().HighQuality() ? 1 : 1.5);
    dropList->callBackFun = handler(this, &CMainMenu::onListEntry);
    dropLayer->add(dropList);
    hideDropDown();
    add(dropLayer);
}

void CMainMenu::addBar()
{
    const auto art = BaseFun::GetObjByClassName("CMenu_bk_main");
    art->setWidth(STAGE_WIDTH);
    // Puts the bar's lower edge on the stage's. `restTop` and `markWorld` measure the buttons'
    // positions from this `y`.
    art->y = STAGE_HEIGHT - art->height();
    bar = art;
    add(bar);
}

// Takes apart what the constructor built. The bar isn't built again, so no set can be shown
// afterwards. The tap handlers refer to this menu and are removed before the buttons are let go.
void CMainMenu::Release()
{
    for (const auto& [key, button] : buttons)
        button->onTap.removeAll();
    buttons.clear();
    dropList->Release();
    removeAll();
    bar = mark = nullptr;
    dropLayer = nullptr;
    dropList = nullptr;
    current = world = {};
    callBackFun = {};
    CUi::release();
}

bool CMainMenu::isWorld() const { return current.now == MenuType_World || current.now == MenuType_WorldTwo; }

void CMainMenu::setCurType(const std::string& type)
{
    // In chapter 1 the world's set goes by its second name. Both names have the same keys, and
    // `isWorld` accepts either.
    const bool isSecondWorld = type == MenuType_World && ConstInfo::getInstance().nowChapter == 1;
    const std::string next = isSecondWorld ? MenuType_WorldTwo : type;
    if (next == current.now)
        return;
    current.change(next);
    showSet();
}

void CMainMenu::setWorldType(const std::string& key)
{
    const auto row = buttonTable().find(key);
    if (!isWorld() || row == buttonTable().end() || !row->second.isSelectable) // the gift is no list to return to
        return;
    const bool isMarked = world.now.empty() || (mark && mark->visible); // changing the set hides the mark
    if (key == world.now && isMarked)
        return;
    // Choosing the same list again after a change of set only draws the mark anew, so
    // `world.before` still names the list before it.
    if (key != world.now)
        world.change(key);
    markWorld();
}

void CMainMenu::UnResetType(bool restoreSet, bool restoreWorld)
{
    // Passes a copy, because `setCurType` takes a reference and changes `current`, the object that
    // holds this string, while using it. The set is restored before the list, as `setWorldType`
    // does nothing outside the world's sets.
    if (restoreSet)
        setCurType(std::string(current.before));
    if (!restoreWorld)
        return;
    setWorldType(std::string(world.before));
    // Takes `world.now` and not the key passed above, so it stays right if `setWorldType` ignored
    // that key.
    switchMainUi::getInstance().UserListType = world.now;
}

// `data` matters only when the button is made; later calls get the existing one unchanged. With
// `create` false, a missing button gives null.
Ref<CMenuBtnView> CMainMenu::GetBtnView(const std::string& key, const MenuBtnData& data, bool create)
{
    if (const auto found = buttons.find(key); found != buttons.end() || !create)
        return found == buttons.end() ? nullptr : found->second;
    const auto button = make<CMenuBtnView>(data);
    button->name = key;
    return buttons[key] = button;
}

void CMainMenu::GetInfoOk(const Value& received)
{
    // Files each answer under its own path, so the two requests of `showSet` may be answered in
    // either order.
    for (const auto& answer : received.items())
        answers.set(answer["nodePath"], answer["data"]);
}

void CMainMenu::showSet()
{
    const auto& keys = keysOf(current.now);
    // An unknown set leaves the buttons shown so far in place.
    if (keys.empty())
        return;
    if (mark)
        mark->visible = false;
    for (const auto& [key, button] : buttons) {
        button->removeFromParent();
        // The buttons are reused and get their handler again below. Without this, a button shown
        // for the second time would call `press` twice for one tap.
        button->onTap.removeAll();
    }
    getUserInfo(AskDataItem::DATA_TYPE_USER, profilePath, whileOpen(&CMainMenu::GetInfoOk));
    getUserInfo(AskDataItem::DATA_TYPE_FIXED, tablePath, whileOpen(&CMainMenu::GetInfoOk));

    int index = 0;
    double firstWidth = 0, used = BS;
    for (const auto& key : keys) {
        const auto& row = buttonTable().at(key);
        const auto button = GetBtnView(key, { row.type, row.icon });
        // For a button without a drop-down list this adds an empty value to the map, which
        // `opensList` reads as no list.
        button->lists = lists[key];
        button->slt = row.isSelectable;
        button->onTap.add(handler(this, &CMainMenu::press, key));
        if (index == 0)
            firstWidth = button->width();
        place(*button, index++, static_cast<int>(keys.size()), firstWidth, used);
        if (key == Btn_type_Capital)
            showCapital(*button);
        add(button);
    }
}

/** The map's buttons are lined up from the right edge; the world's are spread evenly over the bar. */
void CMainMenu::place(CMenuBtnView& button, int index, int count, double firstWidth, double& used) const
{
    button.y = restTop(button);
    if (isWorld()) {
        // The first button's width stands for all. On a stage 640 wide, 8 buttons of 70 leave 80,
        // and 80 / 9 is cut to a gap of 8; the third button (index 2) then starts at 8 + 78 * 2 =
        // 164.
        const int gap = static_cast<int>((STAGE_WIDTH - count * firstWidth) / (count + 1));
        button.x = gap + (gap + firstWidth) * index;
        return;
    }
    // `used` is the width taken from the right edge, so the first key ends up rightmost. With a
    // stage of 640, `BS` of 5 and widths 60 and 50, the buttons start at 575 and 520, with 5
    // between them.
    used += button.width();
    button.x = STAGE_WIDTH - used;
    used += BS;
}

double CMainMenu::restTop(const CMenuBtnView& button) const
{
    return bar->y + BY + (button.btnData.type == MenuBtnData::MenuBtn_Small ? smallButtonDrop : 0);
}

/** The capital's button shows once the player has enough cities. It is left as it is until that data has arrived. */
void CMainMenu::showCapital(CMenuBtnView& button) const
{
    const auto profile = answers[profilePath], table = answers[tablePath];
    if (!profile || !table)
        return;
    const auto needed = table["capitalMenuShow"];
    const int cities = profile["getCityNum"].toInt();
    // The count must exceed the table's number: with 3 there, the button shows from 4 cities on.
    // It is hidden when the player has no city or the table has no such entry.
    button.visible = cities != 0 && !needed.isAbsent() && cities > needed.toNumber();
}

void CMainMenu::markWorld()
{
    if (!mark) {
        const auto art = BaseFun::GetObjByClassName("CPublic_Sp_SltMark");
        art->mouseEnabled = false;
        mark = art;
    }
    // Added again each time, so that it lies above the buttons that `showSet` has attached since.
    add(mark);
    mark->visible = true;
    const auto chosen = GetBtnView(world.now);
    if (!chosen->slt)
        return;
    for (const auto& key : keysOf(current.now)) {
        const auto button = GetBtnView(key);
        const bool isChosen = button == chosen;
        // Lowers the button chosen before and raises the new one by `selectedRise`. `restTop`
        // isn't needed, as the world's buttons are all big ones and have no extra drop.
        button->y = bar->y + BY - (isChosen ? selectedRise : 0);
    }
    // Centres the mark on the button's left edge. Its `y` is read after the loop, when the button
    // has been raised.
    mark->x = chosen->x - mark->width() / 2;
    mark->y = chosen->y;
}

void CMainMenu::press(const std::string& key)
{
    const auto button = GetBtnView(key);
    // A key without a list is reported at once. One with a list is reported only when the list
    // opens; the tap that closes it reports nothing.
    if (!opensList(key, *button)) {
        hideDropDown();
        report(key, false);
    } else if (dropDown(*button)) {
        report(key, true);
    }
}

/** While the player has few generals, the generals' button opens the full list at once instead of a drop-down. */
bool CMainMenu::opensList(const std::string& key, const CMenuBtnView& button)
{
    const bool isGenerals = key == Btn_Type_Genlist || key == Btn_Type_MyGen;
    if (!isGenerals || Cookie::getInstance().cookie["mainUiButMultiPage"])
        return bool(button.lists);
    // Runs only for the generals' button while the cookie's flag is unset. Beyond answering the
    // question it resets `workFinishMan` and refreshes the menu bar; the false below makes `press`
    // report the key directly.
    ConstInfo::getInstance().workFinishMan = 0;
    MainUIBtn::getInstance().refresh();
    return false;
}

/** Opens the button's drop-down list. If that was open already, closes it and returns false. */
bool CMainMenu::dropDown(const CMenuBtnView& button)
{
    single<DoubleTapGuard>().skipSecondTap(); // it would undo this
    // Closes only if this very button's list is open. If another button's list is open, it is
    // replaced by this one.
    dropLayer->visible = !(dropList->btnData().same(button.lists) && dropLayer->visible);
    if (!dropLayer->visible)
        return false;
    // Has to precede the measuring below, since the list's size depends on its entries.
    dropList->setBtnData(button.lists);
    const double width = dropList->width();
    // Centres the list over the button but keeps it on the stage: a button at 10, 60 wide, with a
    // list of 200 gives 10 - 70 = -60, which becomes 0. `std::max` keeps the upper bound from
    // falling below 0, which `std::clamp` requires.
    dropList->x = std::clamp<double>(
        button.x + static_cast<int>((button.width() - width) / 2), 0, std::max(0., STAGE_WIDTH - width));
    dropList->y = button.y - dropList->height();
    return true;
}

void CMainMenu::onListEntry(const std::string& key)
{
    // Closes the list even for an empty key, which is then not reported.
    hideDropDown();
    if (!key.empty())
        report(key, false);
}

void CMainMenu::report(const std::string& key, bool isListOnly)
{
    // The mark moves first, so the listener finds the new choice in place. Keys that aren't
    // selectable pass through without effect on it.
    setWorldType(key);
    callBackFun(key, isListOnly);
}

}
