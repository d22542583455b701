/*
 * Shows the followed and the blocked players as two tabs with one shared scroll area, and edits
 * the block list in the local store. Both lists are read anew from their source whenever they are
 * needed; what is kept is the drawn picture of each. A change of data therefore goes through
 * `redrawList`, which drops the picture and draws it again at once if that list is open. `init`
 * has to run before a tab can be shown or masked, since it makes the objects that those methods
 * use. `openList` says which list is open, and is empty when none is.
 */
#include "UserNameList.h"

#include "ChatRoom.h"
#include "app/DoubleTapGuard.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/chatRoom/constInfo/ChatroomNames.h"
#include "module/shell/lookUps.h"
#include "runtime/core/App.h"
#include "runtime/text/Markup.h"
#include "services/Cookie.h"
#include "services/Drawing.h"
#include "toolkit/MainFont.h"
#include "toolkit/StageCover.h"
#include "words/words.h"

namespace game {

namespace {

constexpr Point nameTabSize { 38, 78 };
constexpr Point nameListSize { 165, 400 };
constexpr double nameListTop = 55;
constexpr auto followedPath = "5.attention";
constexpr auto blockListKey = "chatroomblacklist"; // in the local store
constexpr auto removeAllUid = "-1"; // marks the "remove all" row at the end of the block list

}

// The first character of a key is a prefix and not part of the uid, so a key "k123" gives "123".
// Entries that aren't records are skipped.
std::vector<UserNameList::Entry> UserNameList::followed()
{
    std::vector<Entry> players;
    for (const auto& [key, player] : playerData(followedPath).fields())
        if (key && player.isRecord())
            players.push_back({ key.toText().substr(1), decodedName(player["nickName"]) });
    return players;
}

std::vector<UserNameList::Entry> UserNameList::blocked()
{
    std::vector<Entry> players;
    for (const auto& row : Cookie::getInstance().cookie[blockListKey].items())
        if (row["uid"].toText() != removeAllUid) // a stored list may contain that row at any index
            players.push_back({ row["uid"].toText(), row["name"].toText() });
    return players;
}

// Replaces the whole stored list. Without a store nothing is written or redrawn. The redraw comes
// last because `draw` reads the list back from the store. It also works while the widget is
// closed: then `openList` is empty and only the old picture is dropped.
void UserNameList::storeBlocked(const std::vector<Entry>& players)
{
    auto& store = Cookie::getInstance();
    if (!store.cookie)
        return;
    const auto rows = list();
    for (const auto& player : players)
        rows.push(record({ { "uid", player.uid }, { "name", player.name } }));
    store.cookie.set(blockListKey, rows);
    store.FlushCookie();
    redrawList(BLACKLIST);
}

bool UserNameList::GetBlackByUid(const std::string& uid) const
{
    return std::ranges::count(blocked(), uid, &Entry::uid) > 0;
}

// A player who is already blocked is passed over silently, which keeps the uids unique. A followed
// player is refused with a message, so he has to be unfollowed first.
void UserNameList::AddBlackListByUID(const std::string& uid, const std::string& playerName)
{
    if (GetBlackByUid(uid))
        return;
    if (std::ranges::count(followed(), uid, &Entry::uid))
        return AddMsg(LanguageInfo::text("chatroomCanotBlackAtt"));
    auto players = blocked();
    players.push_back({ uid, playerName });
    storeBlocked(players);
}

// A uid that isn't on the list changes nothing in it, but the list is still written and redrawn.
void UserNameList::OnClickBlackList(const std::string& uid)
{
    auto players = blocked();
    std::erase_if(players, [&](const Entry& player) { return player.uid == uid; });
    storeBlocked(players);
}

void UserNameList::init()
{
    release();
    CUi::init();
    // The cover goes in first, so that the tabs and the list lie above it and get their own taps.
    catcher = stageCover();
    add(catcher);
    // The tabs and the list area stop their taps, so a tap that arrives here was beside them and
    // closes the list.
    onTap.add(handler(this, &UserNameList::onBeside));
    addTab(ATTENTION, ETChatroom::attentionList, "chatroomAttention");
    addTab(BLACKLIST, ETChatroom::blackList, "chatroomPingbi");

    // There is one marker for both tabs; `show` moves it to the tab of the open list.
    marker = make<Bitmap>(
        BaseFun::pictureOf(BaseFun::GetObjByClassName("CDsp_Spr_sortNow"), nameTabSize.x, nameTabSize.y));
    // Otherwise the marker would take the taps meant for the tab beneath it.
    marker->mouseEnabled = false;

    listArea = make<Sprite>();
    listArea->x = STAGE_WIDTH - nameTabSize.x - nameListSize.x;
    listArea->y = nameListTop;
    listArea->onTap.add(handler(this, &UserNameList::keepTap));
    scrollArea = make<IOSScrollArea>();
    listArea->add(scrollArea);
    add(listArea);
    // Starts with both lists closed. This needs the cover, the marker and the list area, so it
    // comes after them.
    HideNameList();

    const auto onFollowed = whileOpen(&UserNameList::redrawList, ATTENTION);
    askData({ .player = Root::relations }, onFollowed);
    watchData({ followedPath }, onFollowed);
    AddListener(ModuleName::shell, ShellEventType::DeleteData, whileOpen(&UserNameList::onDeleted));
}

void UserNameList::release()
{
    if (!isOpen())
        return;
    // Must come before the fields are cleared, because it still uses the cover, the list area and
    // the marker.
    HideNameList();
    scrollArea->release();
    removeAll();
    removeFromParent();
    tabs = pictures = {};
    scrolled = nullptr;
    catcher = marker = nullptr;
    listArea = nullptr;
    scrollArea = nullptr;
    CUi::release();
}

void UserNameList::releaseFrom(const Sprite& screen)
{
    if (parent() == &screen)
        release();
}

void UserNameList::addTab(List which, const char* tabName, const char* labelKey)
{
    const auto tab = tabs[which] = make<TapCanvas>(nameTabSize);
    tab->paintArt("CDsp_Spr_TabPropTypeBackUp", { 0, 0, nameTabSize.x, nameTabSize.y });
    const auto label = BaseFun::createStrCacheBmd(
        LanguageInfo::text(labelKey), { .font = ConstInfo::font_lishu.fontName, .size = 28 }, {}, 32);
    tab->paintPicture(label, { 3, double(half(nameTabSize.y - label->height)) + 2 });
    tab->name = tabName;
    tab->x = STAGE_WIDTH - nameTabSize.x;
    // The tabs stand below one another: at 55 for the followed players and at 55 + 78 = 133 for
    // the blocked ones.
    tab->y = nameListTop + nameTabSize.y * int(which);
    tab->onTap.add(handler(this, &UserNameList::onTab, which));
    add(tab);
}

// Mask 3 shows both tabs and mask 2 only that of the block list. The tabs must exist, so call it
// after `init`. It doesn't close a list whose tab it hides.
void UserNameList::SetShowTab(int mask)
{
    for (const auto which : { ATTENTION, BLACKLIST })
        tabs[which]->visible = mask >> which & 1;
}

// Closes the list but leaves the tabs and the drawn pictures, so that reopening is cheap. Does no
// harm on a closed widget.
void UserNameList::HideNameList()
{
    openList.reset();
    if (!isOpen())
        return;
    catcher->visible = listArea->visible = false;
    marker->removeFromParent();
}

Ref<TapCanvas> UserNameList::draw(List which)
{
    constexpr double margin = 10, gap = 4;
    auto entries = which == ATTENTION ? followed() : blocked();
    if (which == BLACKLIST && !entries.empty())
        entries.push_back({ removeAllUid, LanguageInfo::text("chatroomRemoveAllBlack") });

    const auto format = mainFormat(22);
    const double rowHeight = BaseFun::createStrCacheBmd("名", format)->height;
    // With rows 26 high, 20 entries need 10 + 20 * 30 = 610. Three need 100, which is raised to
    // the 400 of the visible area so that the background fills it.
    const double needed = margin + double(entries.size()) * (rowHeight + gap);
    const auto picture = make<TapCanvas>(
        Point { nameListSize.x, std::clamp<double>(needed, nameListSize.y, Picture::longestSide) }, 0x7F000000);
    picture->slack = 0;
    double top = margin;
    for (const auto& entry : entries) {
        const auto shortName = ChatText::firstUnits(entry.name, 6);
        // The name is escaped after the cut, as a cut could split an escape sequence. The "remove
        // all" text is the game's own and is painted whole, as markup.
        picture->paintText(entry.uid == removeAllUid ? entry.name : escaped(shortName), format, { margin, top });
        picture->addArea({ margin, top, nameListSize.x, rowHeight }, handler(this, &UserNameList::onRow, which, entry));
        top += rowHeight + gap;
    }
    return picture;
}

void UserNameList::show(List which)
{
    openList = which;
    catcher->visible = listArea->visible = true;
    tabs[which]->add(marker);
    auto& picture = pictures[which];
    if (!picture)
        picture = draw(which);
    // The same picture is still in the scroll area, so making the area visible was enough.
    if (picture == scrolled)
        return;
    if (scrolled)
        scrolled->removeFromParent();
    scrolled = picture;
    // Index 0 puts the picture beneath the scroll area, which `init` added first.
    listArea->addAt(picture, 0);
    scrollArea->setUp(
        IOSScrollArea::VERTICAL, picture, nameListSize, { nameListSize.x, picture->picture()->height + 3.0 });
}

// `scrolled` still holds the old picture here, so `show` sees that the new one differs and swaps
// them.
void UserNameList::redrawList(List which)
{
    pictures[which] = nullptr;
    if (openList == which)
        show(which);
}

void UserNameList::onDeleted(const NoticeEvent& notice)
{
    if (const auto* change = notice.body.as<NoticeData>(); change && change->touches(followedPath))
        redrawList(ATTENTION);
}

void UserNameList::onTab(List which, TouchEvent& tap)
{
    // Without this the tap would go on to `onBeside`, which would close the list just opened.
    tap.stop();
    single<DoubleTapGuard>().skipSecondTap(); // it would undo this
    if (openList == which)
        HideNameList();
    else
        show(which);
}

void UserNameList::onBeside(TouchEvent& tap)
{
    tap.stop();
    HideNameList();
}

// Removes nobody itself. A blocked player's row or the "remove all" row asks for confirmation
// first, and the event type passed along tells which removal is meant.
void UserNameList::onRow(List which, const Entry& entry)
{
    if (which == ATTENTION)
        return COperateBox::getInstance().ShowOperate(entry.uid, entry.name, *parent(), showType);
    const bool isForAll = entry.uid == removeAllUid;
    ChatRoom::getInstance().ShowSureMessage(
        LanguageInfo::text(isForAll ? "chatroomremoveALLBlackListSureMsg" : "chatroomremoveOneBlackListSureMsg"),
        isForAll ? ChatroomEvent::REMOVEALLBLACK : ChatroomEvent::REMOVEONEBLACK, entry.uid, entry.name);
}

}
