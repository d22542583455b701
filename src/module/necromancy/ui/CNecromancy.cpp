/*
 * Runs the market's screen as a cycle of orders and notices. A tap posts an order, the reply
 * arrives at one of the listeners set in init, and that listener stores the data in visit and lets
 * RefreshUI rebuild the tiles from it. What is shown follows from the selected tab and from
 * nowShowType, which tells lords from generals. The wanted lord links a request to its reply: it
 * is set by GetUserBackData and emptied by showPlayers, so that a late reply can't pull the player
 * away from the lords.
 */
#include "CNecromancy.h"

#include "MarketTiles.h"
#include "app/BusinessType.h"
#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/shell/lookUps.h"
#include "module/useraccount/constInfo/UserAccountNames.h"
#include "runtime/data/Json.h"
#include "runtime/text/Markup.h"
#include "services/Utilities.h"
#include "toolkit/MainFont.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/buttonAt.h"

namespace game {

namespace {

constexpr std::size_t genheadShowPerPage = 12;
constexpr int playerMargin = 20, generalGap = 30;

/** The notice that brings the lords of this tab, whichever tab is shown by then. */
std::string playersNotice(int tab) { return NecromancyEventType::getuserDataOk + std::to_string(tab); }

}

// The parts must exist before the first request, since its reply redraws them. A change of the
// followed lords reads their list again but doesn't redraw; the next RefreshUI shows it. The fans
// are read just once, here.
void CNecromancy::init()
{
    CUi::init();
    build();
    AddListener(moduleName, NecromancyEventType::getuserBackDataOK, whileOpen(&CNecromancy::onGenerals));
    AddListener(moduleName, NecromancyEventType::randSomeUserOK, whileOpen(&CNecromancy::onDrawn));
    for (int tab = 0; tab < std::ssize(visit.lists); ++tab)
        AddListener(moduleName, playersNotice(tab), whileOpen(&CNecromancy::onPlayers, tab));
    AddListener(moduleName, NecromancyEventType::buyGensOK, whileOpen(&CNecromancy::onOrderDone));
    AddListener(moduleName, NecromancyEventType::killGensOK, whileOpen(&CNecromancy::onOrderDone));
    watchData({ "5.attention" }, whileOpen(&CNecromancy::readRelations, int(NecromancyUIConfig::SelectTab_Attention)));
    watchData({ "8.backG" }, whileOpen(&CNecromancy::onOwnChanged));
    readRelations(NecromancyUIConfig::SelectTab_Attention);
    readRelations(NecromancyUIConfig::SelectTab_Fans);
    visit.nowShowUserUID = ownUid();
    GetUserBackData({ ownUid() });
}

// The pane is hidden while parts still refers to it. Since the screen is a single instance,
// resetting visit is what makes the next opening start on the default tab with empty lists.
void CNecromancy::release()
{
    HideGenDetails();
    if (parts.slide)
        parts.slide->Release();
    removeAll();
    parts = {};
    visit = {};
    CUi::release();
}

void CNecromancy::build()
{
    using namespace NecromancyUIConfig;
    const double width = STAGE_WIDTH, footTop = STAGE_HEIGHT - ButtomFootHeight, left = ScreenFrame::offset().x;
    const auto frame = make<ScreenFrame>("", handler(this, &CNecromancy::onBack));
    frame->paintArt("CPublic_bk_topLine", { 0, footTop, width, ButtomFootHeight });
    frame->addArea(frame->paintArt("CPublic_btn_help", { left + 880, 14 }), handler(this, &CNecromancy::onHelp));
    add(frame);
    // The position of a label is the number that onTab receives and that indexes visit.lists, so
    // the order must agree with the SelectTab constants.
    parts.tabs = make<ShopTabs>(std::vector { LanguageInfo::text("my"), LanguageInfo::text("chatroomAttention"),
                                    LanguageInfo::text("fans"), LanguageInfo::text("random") },
        167, handler(this, &CNecromancy::onTab));
    add(placed(parts.tabs, { left + 160, 8 }));

    parts.playerPage = placed(make<TapCanvas>(Point { width, bodyHeight() }), { 0, TopTitleHeight });
    add(parts.playerPage);
    parts.slide = make<SlideChangeShow>();
    parts.slide->Init({ 0, TopTitleHeight });
    parts.slide->setSize({ width, bodyHeight() });
    parts.slide->addEventListener(SlideChangeShow::FLYING, handler(this, &CNecromancy::SlideTurnPage));
    parts.row = make<ScrollCanvas>(Rectangle { 0, TopTitleHeight, width, bodyHeight() }, IOSScrollArea::HORIZONTAL);
    add(parts.row);

    parts.tip = make<ValueBand>(Rectangle { 15, footTop, 0, ButtomFootHeight }, mainFormat(22));
    add(parts.tip);
    parts.refreshButton = buttonAt(LanguageInfo::text("necromancy_refreshButton"), { width - 110, footTop - 2 },
        handler(this, &CNecromancy::onRefresh));
    parts.followButton = buttonAt(
        LanguageInfo::text("chatroomAttention"), { width - 225, footTop - 2 }, handler(this, &CNecromancy::onFollow));
    parts.followButton->visible = false;
    parts.followButton->name = NecromancyEventType::attention;
    add(parts.refreshButton);
    add(parts.followButton);
}

// The 10 is the least gap between two tiles; RefreshNamehead widens it to fill the row. On a stage
// 960 wide, (960 - 40) / 158 gives 5 tiles.
int CNecromancy::tilesPerRow() const { return (STAGE_WIDTH - 2 * playerMargin) / (CNameHead::W + 10); }

double CNecromancy::bodyHeight() const
{
    return STAGE_HEIGHT - NecromancyUIConfig::TopTitleHeight - NecromancyUIConfig::ButtomFootHeight;
}

// Empties the records as well as the ids, so that the next RefreshNamehead requests them for the
// new ids. The keys carry one leading character before the uid: "x1001" yields "1001".
void CNecromancy::readRelations(int tab)
{
    visit.lists[tab] = {};
    for (const auto& [key, relation] :
        playerData(tab == NecromancyUIConfig::SelectTab_Fans ? "5.fans" : "5.attention").fields())
        if (const auto marked = key.toText(); !marked.empty())
            visit.lists[tab].ids.push(marked.substr(1));
}

void CNecromancy::ChangeSelectTab(int tab)
{
    if (!isOpen() || tab < 0 || tab >= std::ssize(visit.lists))
        return;
    visit.nowShowUserType = tab;
    parts.tabs->select(tab);
}

// Rebuilds the body from visit, and can be called at any time while the screen is open. The slide
// gets the page of lords only when their records fill more than one page; otherwise there is
// nothing to turn.
void CNecromancy::RefreshUI()
{
    using namespace NecromancyUIConfig;
    for (const auto& tile : std::exchange(parts.tiles, {}))
        tile->removeFromParent();
    const bool showsPlayers = visit.nowShowType == ShowType_user;
    parts.row->visible = !showsPlayers;
    parts.playerPage->visible = showsPlayers;
    parts.slide->setItem(
        showsPlayers && std::ssize(nowShowUserArr().players) > showPerPage() ? parts.playerPage : nullptr);
    if (showsPlayers) {
        RefreshNamehead();
    } else if (visit.checkUserGensData.empty()) {
        // The message has to be chosen before showPlayers, which clears the uid that it depends
        // on.
        AddMsg(LanguageInfo::text(visit.nowShowUserUID == ownUid() ? "necromancy_myNone" : "necromancy_userNone"));
        visit.isClickUserhead = false;
        // A lord without generals sends the player back to the list of lords. showPlayers calls
        // RefreshUI again, now for lords, and that call sets the buttons and the tip. Under the
        // player's own tab there is no such list, so the empty row stays.
        if (visit.nowShowUserType != SelectTab_Mine)
            return showPlayers();
    } else {
        RefreshGenshead();
    }
    // With lords on the screen, a refresh makes sense just for the random ones; with generals it
    // draws another selection.
    parts.refreshButton->visible = !showsPlayers || visit.nowShowUserType == SelectTab_Random;
    parts.followButton->visible
        = visit.isClickUserhead && visit.nowShowUserUID != ownUid() && visit.nowShowUserType != SelectTab_Attention;
    RefreshButtomTip();
}

void CNecromancy::RefreshNamehead()
{
    const auto& [ids, players] = nowShowUserArr();
    // Ids without records are requested from the account module, and the page stays empty for now.
    // The notice's name contains the tab, so onPlayers stores the reply in the right list even if
    // another tab has been selected meanwhile.
    if (players.empty() && ids.size() > 0)
        return SetNotice(ModuleName::useraccount, UserAccountEventType::UserAccountOrder,
            record({ { "type", UserAccountEventType::GETUSERDATA }, { "uidArr", ids }, { "modulename", moduleName },
                { "eventname", playersNotice(visit.nowShowUserType) } }));
    // The space left over is shared among the gaps: on a stage 960 wide, (920 - 5 * 148) / 4 gives
    // 45.
    const int columns = tilesPerRow(), gap = (STAGE_WIDTH - 2 * playerMargin - columns * CNameHead::W) / (columns - 1);
    // The list may have become shorter since the page was turned: with 10 tiles a page, page 2 of
    // 15 lords would start at 20, so the first page is shown.
    if (visit.nowshowPageIndex * showPerPage() >= std::ssize(players))
        visit.nowshowPageIndex = 0;
    const int first = visit.nowshowPageIndex * showPerPage();
    for (int index = 0; index < showPerPage() && first + index < std::ssize(players); ++index) {
        const auto& player = players[first + index];
        const auto tile
            = make<CNameHead>(player.nick, player.icon, handler(this, &CNecromancy::GetUserBackData, player));
        // Two rows share the height. With 5 columns, index 7 is in column 2 of the second row.
        parts.tiles.push_back(placed(tile,
            { playerMargin + 1.0 * (CNameHead::W + gap) * (index % columns),
                playerMargin + bodyHeight() / 2 * (index / columns) }));
        parts.playerPage->add(tile);
    }
}

void CNecromancy::RefreshGenshead()
{
    double left = generalGap;
    for (const auto& released : visit.randGensData) {
        parts.tiles.push_back(placed(
            make<CGenHeadDetail>(released, handler(this, &CNecromancy::RefreshGenDetails, released)), { left, 10 }));
        parts.row->page->add(parts.tiles.back());
        left += CGenHeadDetail::W + generalGap;
    }
    // By now left includes the gap after the last tile: 12 tiles give 30 + 12 * 178 = 2166.
    parts.row->reset({ left, 0 });
}

void CNecromancy::RefreshButtomTip()
{
    using namespace NecromancyUIConfig;
    if (visit.nowShowType == ShowType_gens)
        return parts.tip->setText(LanguageInfo::text(
            visit.nowShowUserUID == ownUid() ? "necromancy_buttomTip_mygens" : "necromancy_buttomTip_othergens",
            { { "@total", std::to_string(visit.checkUserGensData.size()) },
                { "@num", std::to_string(visit.randGensData.size()) },
                { "@username", escaped(visit.nowShowUserNick) } }));
    if (visit.nowShowUserType != SelectTab_Attention && visit.nowShowUserType != SelectTab_Fans)
        return parts.tip->setText(LanguageInfo::text("necromancy_buttomTip_random"));
    // The count falls back on the ids, so the total is right even before the records have arrived.
    const int total = nowShowUserArr().count();
    parts.tip->setText(LanguageInfo::text(visit.nowShowUserType == SelectTab_Fans ? "necromancy_buttomTip_fans"
                                                                                  : "necromancy_buttomTip_attention",
                           { { "@total", std::to_string(total) } })
        + (total > showPerPage() ? LanguageInfo::text("necromancy_buttomTip_slideTip") : ""));
}

// Copies all the lord's generals and, if there are more than 12, shuffles just the first 12
// places. Each place is swapped with a random one from itself onward, so no general appears twice:
// of 30, the first place draws from 30 and the twelfth from 19. The full list stays untouched for
// the total in the tip and for the next selection.
void CNecromancy::RandSomeGens()
{
    auto& row = visit.randGensData;
    row = visit.checkUserGensData;
    if (row.size() <= genheadShowPerPage)
        return;
    for (std::size_t index = 0; index < genheadShowPerPage; ++index)
        std::swap(row[index], row[index + app().random.below(static_cast<int>(row.size() - index))]);
    row.erase(row.begin() + genheadShowPerPage, row.end());
}

// Emptying the wanted lord makes onGenerals drop a reply that is still on its way, and keeps
// onOrderDone from requesting his generals again.
void CNecromancy::showPlayers()
{
    visit.nowShowType = NecromancyUIConfig::ShowType_user;
    visit.isClickUserhead = false;
    visit.nowShowUserUID = "";
    visit.wanted = {};
    RefreshUI();
}

// The previous pane goes first, so that at most one is open.
void CNecromancy::RefreshGenDetails(const ReleasedGeneral& released)
{
    HideGenDetails();
    parts.pane
        = make<ReleasedPane>(released, handler(this, &CNecromancy::order), handler(this, &CNecromancy::HideGenDetails));
    add(parts.pane);
}

void CNecromancy::HideGenDetails()
{
    // The pane itself calls this when the player taps beside it. The exchange clears the member
    // first, so a nested call finds nothing to do, and the local reference holds the pane until it
    // is removed.
    if (const auto pane = std::exchange(parts.pane, nullptr)) {
        pane->release();
        pane->removeFromParent();
    }
}

// This orders the paid purchase, even if the pane offers a free one. Without an open pane nothing
// happens.
void CNecromancy::askAgainToBuy() const
{
    if (parts.pane)
        parts.pane->give(NecromancyEventType::buyGens);
}

// The mark is set in the caller's own record, which is possible through the const reference; pass
// a record made for this order.
void CNecromancy::order(const std::string& type, const Value& fields)
{
    fields.set("start", 1);
    postOrder(NecromancyEventType::commandName, type, fields);
}

// Notes the lord and a text of the player's own data before the order goes out, because onGenerals
// relies on the first and onOwnChanged on the second. An empty uid stands for the player.
void CNecromancy::GetUserBackData(Player owner)
{
    if (owner.uid.empty())
        owner.uid = ownUid();
    visit.wanted = owner;
    visit.ownReleased = writeJson(playerData("8.backG"));
    order(NecromancyEventType::getuserBackData, record({ { "uid", owner.uid } }));
}

// Keeps the tab to return to if no lords come back. A repeated draw passes the random tab itself,
// so a failure leaves the player where he is.
void CNecromancy::drawPlayers(int tabIfCancelled)
{
    visit.tabBeforeDraw = tabIfCancelled;
    order(NecromancyEventType::randSomeUser,
        record({ { "num", showPerPage() }, { "nowShow", tabIfCancelled }, { "cost", pubinfo()["refreshUserCost"] } }));
}

void CNecromancy::onTab(int tab)
{
    const int previous = visit.nowShowUserType;
    // Without own generals a second tap on this tab is let through and requests them again.
    const bool lacksOwn = tab == NecromancyUIConfig::SelectTab_Mine && visit.checkUserGensData.empty();
    if (tab == previous && !lacksOwn) // else the reply with them may have been lost
        return;
    ChangeSelectTab(tab);
    // The tab is marked at once, but the old content stays until onDrawn has the lords. The former
    // tab had to be read before ChangeSelectTab overwrote it.
    if (tab == NecromancyUIConfig::SelectTab_Random)
        return drawPlayers(previous);
    visit.nowshowPageIndex = 0;
    if (tab != NecromancyUIConfig::SelectTab_Mine)
        return showPlayers();
    visit.nowShowType = NecromancyUIConfig::ShowType_gens;
    // The list may still hold another lord's generals. While it is empty, the refresh button and
    // another tap on this tab repeat the request.
    visit.checkUserGensData.clear();
    for (const auto& tile : std::exchange(parts.tiles, {})) // the lords don't belong under this tab
        tile->removeFromParent();
    parts.tip->setText("");
    parts.refreshButton->visible = true;
    parts.followButton->visible = visit.isClickUserhead = false;
    GetUserBackData({ ownUid() });
}

// From another lord's generals the way back leads to the list of lords, from elsewhere out of the
// screen.
void CNecromancy::onBack() { visit.isClickUserhead ? showPlayers() : order(NecromancyEventType::close); }

// Random lords are drawn anew by an order. For generals that have already arrived, a new selection
// is made here without a request.
void CNecromancy::onRefresh()
{
    if (visit.nowShowType == NecromancyUIConfig::ShowType_user
        && visit.nowShowUserType == NecromancyUIConfig::SelectTab_Random)
        return drawPlayers(NecromancyUIConfig::SelectTab_Random);
    if (visit.checkUserGensData.empty()) // they may not have arrived
        return GetUserBackData(visit.wanted);
    RandSomeGens();
    RefreshUI();
}

void CNecromancy::onFollow() { order(NecromancyEventType::attention, record({ { "attUID", visit.nowShowUserUID } })); }

void CNecromancy::onHelp() { ShowWeb(HelpType::GetHelpUrl(HelpType::helpType_zhaohun)); }

void CNecromancy::SlideTurnPage()
{
    // Rounds up: 23 lords at 10 a page make 3 pages.
    const int pages = (nowShowUserArr().count() + showPerPage() - 1) / showPerPage();
    if (!parts.slide->isPageChange() || pages == 0)
        return;
    // Going back adds pages - 1 instead of subtracting 1, so the index never turns negative: from
    // page 0 of 3, (0 + 2) % 3 is the last page.
    visit.nowshowPageIndex = (visit.nowshowPageIndex + (parts.slide->direction() ? 1 : pages - 1)) % pages;
    RefreshUI();
}

void CNecromancy::onGenerals(const NoticeEvent& notice)
{
    if (visit.wanted.uid.empty()) // the player has returned to the list of lords
        return;
    visit.nowShowType = NecromancyUIConfig::ShowType_gens;
    visit.nowShowUserUID = visit.wanted.uid;
    visit.nowShowUserNick = visit.wanted.nick;
    visit.isClickUserhead = visit.nowShowUserUID != ownUid();
    visit.checkUserGensData.clear();
    // The keys of the reply are the generals' ids. A general who is not in the table is left out,
    // and so isn't counted in the total.
    for (const auto& [key, stored] : notice.body.fields())
        if (const auto released = ReleasedGeneral::GetGenData(key.toText(), visit.nowShowUserUID, stored))
            visit.checkUserGensData.push_back(*released);
    RandSomeGens();
    RefreshUI();
}

void CNecromancy::onDrawn(const NoticeEvent& notice)
{
    const bool isAwaited = visit.nowShowUserType == NecromancyUIConfig::SelectTab_Random;
    // No lords were drawn. A player who came from the fans gets that tab marked again, and its
    // content is still on the screen, because onTab had not replaced it.
    if (!notice.body.isList() || notice.body.size() == 0) {
        if (isAwaited)
            ChangeSelectTab(visit.tabBeforeDraw);
        return;
    }
    // The reply holds ids without records, so showPlayers leads to RefreshNamehead, which requests
    // the records.
    visit.lists[NecromancyUIConfig::SelectTab_Random] = { notice.body };
    if (!isAwaited)
        return;
    visit.nowshowPageIndex = 0;
    showPlayers();
}

void CNecromancy::onPlayers(int tab, const NoticeEvent& notice)
{
    // An empty reply must not reach RefreshUI: the records would still be missing, and
    // RefreshNamehead would request them again at once.
    if (!notice.body.isList() || notice.body.size() == 0)
        return;
    auto& players = visit.lists[tab].players;
    players.clear();
    for (const auto& user : notice.body.items())
        players.push_back({ user["uid"].toText(), decodedName(user["nick"]), user["icon"].toInt() });
    // The records are kept for a tab that is not selected too, and are then shown without another
    // request.
    if (tab == visit.nowShowUserType)
        RefreshUI();
}

// After a purchase, a killing or a changed lock, the lord's generals are requested again instead
// of being altered here. The row keeps its old tiles until they arrive, but the pane closes at
// once.
void CNecromancy::onOrderDone()
{
    if (!visit.wanted.uid.empty()) // else the player has returned to the lords
        GetUserBackData(visit.wanted);
    HideGenDetails();
}

// Returns at the first match, so several lost orders cause one request.
void CNecromancy::renew(const Value& lostTypes)
{
    using namespace BusinessType;
    for (const int order : { necromancy_buy, necromancy_kill, necromancy_lock })
        if (BaseFun::holds(lostTypes, order))
            return onOrderDone();
}

/** Replies may repeat an update until the next heartbeat. That to the request sent here must not cause another one. */
void CNecromancy::onOwnChanged()
{
    // The stored side is a text, so it stays as it was at the request while the player's data
    // changes. The request that follows stores the new text, which ends the difference.
    if (visit.wanted.uid == ownUid() && writeJson(playerData("8.backG")) != visit.ownReleased)
        onOrderDone();
}

}
