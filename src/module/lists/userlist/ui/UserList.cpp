/*
 * Shows the lords of the kinds selected in switchUserlist and passes the player's choices on as
 * orders to the userlist command. A refresh forgets the former replies and starts refreshUI, which
 * requests one missing piece of data and returns; the notice of the reply runs it again until
 * nothing is missing, and then the rows are built, sorted and shown. Lists from the server are
 * kept in serverLists, while relations are read from the player's data. A tapped row opens an
 * action bar, whose order comes back through onBarOrder.
 */
#include "UserList.h"

#include "app/ConstInfo.h"
#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "app/Model.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/lists/userlist/command/CmdUserList.h"
#include "module/lists/userlist/configure/CfgUserListItem.h"
#include "module/lists/userlist/constInfo/UserListNames.h"
#include "module/lists/userlist/stateswitch/switchUserlist.h"
#include "module/shell/lookUps.h"
#include "runtime/data/ByteArray.h"
#include "services/Envelope.h"
#include "services/Resource.h"
#include "services/Utilities.h"
#include "toolkit/placed.h"
#include "userExpandButs.h"
#include "words/words.h"

namespace game {

namespace {

using enum UserListItem::Type;

// The names are keys in the player's relations and, with "times" added, the keys of their time
// stamps. Type_Care has to stay first, because buildRows skips the first entry and adds the
// followed lords separately.
constexpr std::pair<UserListItem::Type, const char*> relationAreas[] { { Type_Care, "attention" },
    { Type_Enemy, "enemy" }, { Type_Fans, "fans" }, { Type_Strategy, "intelligence" } };
constexpr UserListItem::Type serverListKinds[] { Type_My, Type_Ace, Type_Group, Type_LifeAndDeath };
constexpr int usualListLength = 50;
constexpr double relationsStayFresh = 86400; // seconds

// Needs a curItem; refresh and refreshUI return early without one.
const UserListItem& listedItem() { return *switchUserlist::getInstance().curItem; }

}

// The listeners are added before refresh, so that they are in place when the first reply arrives.
void UserList::init()
{
    CUi::init();
    page = make<ListPage>(CfgUserListItem::gridSetup(), CfgUserListItem::titles());
    page->onClose = handler(this, &UserList::close);
    page->onRow = handler(this, &UserList::onRow);
    page->header->callBackSelectTitle = handler(this, &UserList::onSelectTitleCallBack);
    page->header->callBackTitleButton = handler(this, &UserList::onTitleButton);
    page->header->titleAt(0).button->visible = false;
    emptyPicture = make<Bitmap>();
    page->add(emptyPicture);
    add(page);
    AddListener(moduleName, ETUserList::getUserInfoOK, whileOpen(&UserList::InitUserListUI));
    AddListener(moduleName, ETUserList::loadEnemyDataOK, whileOpen(&UserList::GetCurseMyEnemyOK));
    AddListener(moduleName, ETUserList::RefreshDomainDataStart, whileOpen(&UserList::onRefreshdomaindatastart));
    refresh();
}

void UserList::release()
{
    if (!isOpen())
        return;
    // Has to come before page is cleared, since it removes the highlight from the page's grid.
    closeBar();
    HideLoadingTip();
    loads->drop();
    page->grid->sleep();
    removeAll();
    page = nullptr;
    emptyPicture = nullptr;
    serverLists.clear();
    rows.clear();
    heldCurse = {};
    switchUserlist::getInstance().allowedItem = nullptr;
    CUi::release();
}

// Dropping serverLists makes every refresh request the server's lists anew, while relations with a
// recent stamp are used again. Clearing asked allows one new request for each kind.
void UserList::refresh()
{
    serverLists.clear();
    asked.clear();
    if (!switchUserlist::getInstance().curItem)
        return;
    ShowLoadingTip("loading...", 0, page.get());
    app().clock.after(ConstInfo::DELAYTIME, whileOpen(&UserList::refreshUI));
}

// One step of the loading loop. Relations come first, and the server's lists are looked at when no
// relation is awaited, so at most one request is posted in a pass. While a reply is awaited the
// loading tip stays up.
void UserList::refreshUI()
{
    if (!isOpen() || !switchUserlist::getInstance().curItem)
        return;
    if (!mayBeListed())
        return HideLoadingTip();
    // Set once the choice has passed mayBeListed, so a refused choice leaves the former one here
    // to return to.
    switchUserlist::getInstance().allowedItem = switchUserlist::getInstance().curItem;
    auto state = gatherRelations();
    if (state == Source::ready)
        state = gatherLists();
    if (state != Source::ready) // the lords of the former list don't belong under the new choice
        clearRows();
    if (state == Source::awaited)
        return;
    HideLoadingTip();
    if (state == Source::failed)
        return AddMsg(LanguageInfo::text("shell_load_php_error"));

    buildRows();
    page->header->showSort(0, listedItem().sort_IsDescending);
    // The button shows when the life and death list is the sole kind: Type_LifeAndDeath is 7, so
    // userType has to be exactly 128. Combined with another kind, it stays hidden.
    page->header->titleAt(0).button->visible = listedItem().userType == 1u << Type_LifeAndDeath;
    sortRows(UserColumn::nickName, listedItem().sort_IsDescending);
    const auto own = std::ranges::find_if(rows, [](const auto& row) { return row->isOwn(); });
    // Opens the page with the player's own row, or the first page if there is none. With 10 rows
    // on a page, index 23 gives page 2, counted from 0.
    page->grid->setCurPageListData(own == rows.end() ? 0 : (*own)->dbIndex / page->grid->dg.maxRowsOnePage);
    if (const auto& path = listedItem().noUserTipPicUrl; rows.empty() && !path.empty())
        loads->load(Resource::getInstance().GetTruePath(path), handler(this, &UserList::showEmptyPicture));
}

// Refuses the guild's enemies to a player without a guild and puts the menu back. For the life and
// death list, a player outside the area is asked whether to enter; the answer returns to the
// command as enterLifeDeathBack, and nothing is listed meanwhile.
bool UserList::mayBeListed()
{
    if (listedItem().lists(Type_Group) && !isSet(playerData("0.group.groupID"))) {
        AddMsg(LanguageInfo::text("userlist_noGroupTip"));
        CmdUserList::restoreMenuChoice();
        return false;
    }
    if (listedItem().lists(Type_LifeAndDeath) && playerData("0.analytics.isdiearea") != 1) {
        AddMsg(LanguageInfo::text("userlist_enterLifedeathTip"),
            { .btns = { LanguageInfo::text("buts_cancel"), LanguageInfo::text("buts_sure") },
                .callBackEvtType = UserListCommandName,
                .callBackModuleName = moduleName,
                .paramArr = list({ ETUserList::enterLifeDeathBack }) });
        return false;
    }
    return true;
}

UserList::Source UserList::gatherRelations()
{
    for (const auto& [kind, area] : relationAreas) {
        if (!listedItem().lists(kind))
            continue;
        const auto stamp = playerData(Root::relations)[std::string(area) + "times"];
        // The stamp's time is in milliseconds, hence the division. Relations stamped an hour ago
        // (3600 s) are used as they are, while those from 25 hours ago (90000 s) are requested
        // again.
        if (stamp && serverSeconds() - BaseFun::CreateDate(stamp.toText()).time / 1000 < relationsStayFresh)
            break;
        return await(kind, ETUserList::RefreshDomainDataStart, record({ { "data", record({ { "domain", area } }) } }));
    }
    return Source::ready;
}

UserList::Source UserList::gatherLists()
{
    for (const auto kind : serverListKinds) {
        // A kind without a reply, or whose reply didn't decode to a list, is not skipped here;
        // await then decides between a request and a failure.
        if (!listedItem().lists(kind) || serverLists[kind].isList())
            continue;
        if (kind == Type_Group || kind == Type_LifeAndDeath)
            return await(kind, kind == Type_Group ? ETUserList::getdata_group : ETUserList::getLifedeathData);
        // The length of the player's own list comes from a privilege and falls back to 50; the
        // other list requested this way has 50.
        const auto length = kind == Type_My ? ownPrivilege("privilege38").otherwise(usualListLength) : usualListLength;
        return await(kind, ETUserList::getUserInfoStart,
            record({ { "territory_type", int(kind) }, { "territory_num", length }, { "territory_stamp", 0 } }));
    }
    return Source::ready;
}

// The insertion fails if the kind was already requested in this refresh. The data is then either
// still on its way or came back unusable, and reporting the latter as failed keeps refreshUI from
// requesting it forever.
UserList::Source UserList::await(int kind, const std::string& order, const Value& fields)
{
    const auto net = Model::getInstance().retrieveProxy<ProxyUserListNet>(moduleName + UserListProxyName::UserListNet);
    if (!asked.insert(kind).second)
        return net->awaitsList() ? Source::awaited : Source::failed;
    postOrder(UserListCommandName, order, fields);
    return Source::awaited;
}

// Finds the kind a reply belongs to. A failure notice carries no data and ends up under -1, which
// no list kind uses, so it can't overwrite a list.
void UserList::InitUserListUI(const NoticeEvent& notice)
{
    const auto reply = notice.body["data"], type = reply["returnType"];
    const int kind = notice.body["groupEnemyData"] ? Type_Group
        : type == "diearea"                        ? Type_LifeAndDeath
        : type.toText() == "0"                     ? Type_My
        : type.toText() == "1"                     ? Type_Ace
                                                   : -1;
    serverLists[kind] = BaseFun::JSONDecode(reply["returndata"].toText());
    // Also counts lists that this refresh didn't request, such as the one fetched after entering
    // the life and death area. If such a reply can't be decoded, it is reported as failed and not
    // requested again.
    asked.insert(kind);
    onRefreshdomaindatastart(notice);
}

void UserList::onRefreshdomaindatastart(const NoticeEvent& notice)
{
    notice.body["type"] == "ok" ? refreshUI() : HideLoadingTip();
}

void UserList::clearRows()
{
    closeBar();
    loads->drop();
    emptyPicture->picture = nullptr;
    rows.clear();
    page->grid->setRows(rows);
    page->grid->setCurPageListData();
}

// A lord's place in a server list is passed on as his rank; lords from relations get 0. Followed
// lords are stored in two areas, so those that are also in dieAcountArea are left out of the first
// pass and appear once.
void UserList::buildRows()
{
    clearRows();
    for (const auto kind : serverListKinds)
        if (listedItem().lists(kind))
            for (const auto& [place, lord] : serverLists[kind].fields())
                if (lord.isRecord())
                    rows.push_back(make<userDB>(lord, kind, place.toInt()));
    const auto relations = playerData(Root::relations);
    for (const auto& [kind, area] : std::span(relationAreas).subspan(1))
        appendRelations(relations[area], kind);
    appendRelations(relations["attention"], Type_Care, relations["dieAcountArea"]);
    appendRelations(relations["dieAcountArea"], Type_Care);
}

void UserList::appendRelations(const Value& lords, UserListItem::Type kind, const Value& without)
{
    if (!listedItem().lists(kind))
        return;
    for (const auto& [key, lord] : lords.fields()) {
        // An empty key has to be skipped, because substr(1) below would throw on it.
        if (!lord.isRecord() || without.has(key) || key.toText().empty())
            continue;
        rows.push_back(make<userDB>(lord, kind, 0));
        // Keys are the uid behind a one-letter prefix, so "u123" gives the uid "123".
        if (!lord["uid"])
            rows.back()->curUserData.set("uid", key.toText().substr(1));
    }
}

// The grid gets the rows again after sorting, because onRow finds a lord by his position in rows
// and both must have the same order.
void UserList::sortRows(int column, bool descending)
{
    sortByWeight(rows, descending, [column](const userDB& row) { return row.obtainPow(column); });
    page->grid->setRows(rows);
}

void UserList::showEmptyPicture(const Ref<Picture>& picture)
{
    const Rectangle box { 32, 90, STAGE_WIDTH - 64.0, STAGE_HEIGHT - 205.0 };
    Point size { box.width, box.height };
    if (picture->width != size.x && picture->height != size.y) {
        // The smaller ratio keeps the whole picture inside the box. In a box of 576 by 755, a
        // picture of 800 by 600 gets the scale 0.72 and becomes 576 by 432, centred.
        const double scale = std::min(size.x / picture->width, size.y / picture->height);
        size = { std::floor(picture->width * scale), std::floor(picture->height * scale) };
    }
    emptyPicture->picture = picture;
    DisplayUtils::cover(
        *emptyPicture, { 1.0 * half(STAGE_WIDTH - size.x), box.y + half(box.height - size.y), size.x, size.y });
}

void UserList::onSelectTitleCallBack(int position, int column)
{
    if (rows.empty())
        return;
    sortRows(column, page->header->getColumnSortStatusByColumnIndex(position));
    page->grid->setCurPageListData();
}

// The last branch serves the name title's button, which refreshUI shows for the life and death
// list alone.
void UserList::onTitleButton(int column)
{
    const auto title = LanguageInfo::text("default_msg_title");
    if (column == UserColumn::gen)
        ShowExpound(title, LanguageInfo::text("userList_tip_aboutGen"));
    else if (column == UserColumn::nationalPower)
        ShowExpound(title, LanguageInfo::text("userList_tip_aboutNationalPower"),
            HelpType::GetHelpUrl(HelpType::helpType_guoli));
    else
        postOrder(UserListCommandName, ETUserList::refreshLifedeath);
}

void UserList::onRow(int slot)
{
    auto& grid = *page->grid;
    // The slot counts from the top of the visible page: with a first row of 20, slot 3 is
    // rows[23].
    const auto& lord = rows[grid.dg.firstRow() + slot];
    const auto mark = ornament("CDsp_Spr_SelectBar", { 0, 0, 1.0 * grid.dg.W, grid.dg.rowH + 4.0 });
    mark->blendMode = BlendMode::lighten;
    grid.highlight(slot, mark, 4);
    AddDisObjInTopLevel(make<userExpandButs>(*lord, grid.bottomOf(slot), whileOpen(&UserList::onBarOrder, lord)));
    isBarShown = true;
}

// The help order leaves the bar open. An empty order comes from a tap beside the buttons and just
// closes it.
void UserList::onBarOrder(const Ref<userDB>& lord, const std::string& order)
{
    if (order != ETUserList::help_listType)
        closeBar();
    if (!order.empty())
        noticeServer(order, *lord);
}

void UserList::closeBar()
{
    // Hides the top level just when the bar was put there, so that calls without an open bar don't
    // take down something else.
    if (std::exchange(isBarShown, false))
        HideTopLevel();
    page->grid->removeHighlight();
}

void UserList::noticeServer(const std::string& order, const userDB& lord)
{
    using namespace ETUserList;
    // Any new order drops a curse that is still waiting for the enemy's record, so a late reply
    // can't bring up its confirmation.
    heldCurse = {};
    const auto uid = lord.uid();
    const auto table = pubinfo();
    if (order == But_SendEmail)
        return ShowSendEmail(lord.nickName(), uid); // above the menu bar, which covers this screen's end
    // A curse takes two steps: its costs and limits are held here while the enemy's record loads,
    // and GetCurseMyEnemyOK then posts the order itself.
    if (order == curseMyEnemy) {
        heldCurse = record({ { "uid", uid }, { "curseCost", table["curseOtherCost"] },
            { "curseTime", table["curseEffectTime"] }, { "canforceTime", ownPrivilege("privilege40").otherwise(0) },
            { "canbeCursetimesPerM", table["canbeCursetimesPerM"] } });
        return postOrder(UserListCommandName, loadEnemyData, record({ { "enemyuid", uid } }));
    }
    const auto data = order == But_Attention ? record({ { "addUid", uid } })
        : order == But_DelAttention          ? record({ { "delUid", uid } })
        : order == But_ChangeWorld
        ? record({ { "uid", uid }, { "getCityNum", lord.curUserData["getCityNum"] }, { "nickName", lord.nickName() } })
        : order == help_listType ? record({ { "userType", listedItem().userType } })
        : order == grudgeMyEnemy ? record({ { "uid", uid }, { "grudgeCost", table["grudgeOtherCost"] },
              { "grudgeTime", table["grudgeEffectTime"] } })
                                 : record();
    postOrder(UserListCommandName, logicNameOf(order), record({ { "data", data } }));
}

void UserList::GetCurseMyEnemyOK(const NoticeEvent& notice)
{
    // Taking the data out makes a second notice do nothing. An enemy without recorded curses gets
    // an empty record.
    if (const auto data = std::exchange(heldCurse, {})) {
        data.set("enemyhasCursed", notice.body[Root::record]["analytics"]["hasCursed"].otherwise(record()));
        postOrder(UserListCommandName, logicNameOf(ETUserList::curseMyEnemy), record({ { "data", data } }));
    }
}

void UserList::close() { postOrder(UserListCommandName, ETUserList::Close); }

}
