/*
 * Builds the server page: a scrolling grid of servers, the current one, the recent ones and a
 * confirm button. The choice itself lives in the shared `ServerList`: `choose` writes it there,
 * and its `onSelect` signal makes `showSelection` move the frame. `confirm` then leaves the page,
 * either through `onPicked` or to the account selection. `entries` follows the order of
 * `serverList`, so the page must be rebuilt when that list changes.
 */
#include "ServerPage.h"

#include "CUserAccount.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"
#include "services/Cookie.h"
#include "services/Drawing.h"
#include "toolkit/SureButton.h"

namespace game {

namespace {

constexpr int entryWidth = 215;
// A button of 215 and a gap of 10.
constexpr int columnWidth = 225;
constexpr int rowHeight = 50;
constexpr auto noName = "- - - -";
constexpr std::uint32_t grey = 0x666666;

/** The badge for a server's state, and its position on the server's button. */
struct Badge {
    int state;
    const char* art;
    Point place;
    bool isFixed = false; // the position is not scaled with the page
};
// A state without a row here gets no badge.
constexpr Badge badges[] {
    { -1, "CServerFull", { 186, -5 } },
    { 0, "CRecommendServer", { 180, 0 } },
    { 1, "CNewServer", { 191, -10 } },
    { 2, "CHotServer", { 46, 10 }, true },
    { ServerEntry::repairing, "CServerRepairing", { 188, -4 } },
};

TextFormat nameFormat(const ServerEntry& entry)
{
    auto format = CUserAccount::labelFormat();
    if (entry.cutinto == ServerEntry::repairing)
        format.color = grey;
    return format;
}

}

/** A short list gets a small window, a long one the whole stage. */
struct ServerPage::Layout {
    // Three larger buttons take about the room of four: 3 * 225 * 1.25 = 843.75 against 4 * 225 =
    // 900. With four per row the square root is 2, so a third server already switches to the whole
    // stage.
    explicit Layout(std::size_t servers)
        : perRow(ConstInfo::getInstance().HighQuality() ? 4 : 3)
        , scale(perRow == 4 ? 1 : 1.25)
        , fillsStage(servers > std::sqrt(perRow))
    {
    }

    std::size_t perRow;
    double scale;
    bool fillsStage;
    Rectangle window {};
    Rectangle list {};
};

Ref<CUniversalButton> makeServerButton()
{
    const auto back = BaseFun::GetObjByClassName("C_TextFieldBack4");
    // A height of 0 leaves the background at its own height.
    return make<CUniversalButton>(
        noName, CUniversalButton::Look { CUserAccount::labelFormat(), back, { double(entryWidth), 0 } });
}

// No background is passed, so the button keeps its plate and only text and format change.
void showServer(CUniversalButton& button, const Ref<ServerEntry>& server)
{
    if (server)
        button.Reset(server->serverName, { nameFormat(*server) });
    else
        button.Reset(noName, { CUserAccount::labelFormat() });
}

ServerPage::ServerPage(CUserAccount& screen)
    : screen(screen)
    , servers(*screen.servers)
{
    servers.onSelect.add(handler(this, &ServerPage::showSelection));
}

// Empties the page but keeps the object and `onPicked`. The empty `entries` tell
// `ShowSelectServer` to build again.
void ServerPage::release()
{
    if (scrollArea)
        scrollArea->release();
    scrollArea = nullptr;
    frame = nullptr;
    current = nullptr;
    entries.clear();
    removeAll();
}

void ServerPage::rebuild()
{
    // Read before `release` drops the scroll area.
    const double offset = scrollArea ? scrollArea->itemScrolY() : 0;
    release();
    // A page that isn't on the screen stays empty until it is shown next.
    if (!parent())
        return;
    ShowSelectServer();
    // Offsets run from 0 down to this negative end. With a view of 184 and content of 401 the end
    // is -217, so an old offset of -300 becomes -217.
    const double end = scrollArea->height() - scrollArea->_item_h(); // the list may be shorter now
    scrollArea->setItemScrolY(std::clamp(offset, end, 0.0)); // the player may be about to tap a server
}

void ServerPage::ShowSelectServer()
{
    Layout layout(servers.serverList.size());
    const auto& settings = ConstInfo::getInstance();
    const Point size = layout.fillsStage ? settings.gameSize() : Point { 800, 460 };
    // Half of what the stage is wider than the design: 100 more pixels move the list by 50.
    const double shift = half(settings.STAGEW - ConstInfo::buildSize.x);
    screen.SetWindow(LanguageInfo::text("useraccount_title_server"), size.x, size.y);
    // Read after `SetWindow`, which has just resized and centred the frame.
    layout.window = screen.window();
    const double top = layout.window.y + 95;
    layout.list = layout.fillsStage
        ? Rectangle { 25 + shift, top, 910 + shift, 336 + settings.STAGEH - ConstInfo::buildSize.y }
        : Rectangle { 105 + shift, top, 750, 184 };
    // Filled entries mean the page is still built, and only the window and the selection need an
    // update.
    if (entries.empty()) {
        buildList(layout);
        buildCurrentServer(layout);
        InitRecentLoginServers(layout);
        buildConfirmButton(layout);
    }
    showSelection();
    screen.add(Ref<Sprite>(this));
}

void ServerPage::ShowServerListSelect(const Handler<>& callBack)
{
    // Replaces the usual way out of `confirm`, the account selection.
    onPicked = callBack;
    screen.HideLogin();
    ShowSelectServer();
}

void ServerPage::buildList(const Layout& layout)
{
    // The holder carries the position, so the grid and the scroll area can both start at 0.
    const auto holder = make<Sprite>();
    holder->x = layout.list.x;
    holder->y = layout.list.y;
    add(holder);
    const auto grid = make<Sprite>();
    const auto ground = make<Bitmap>(make<Picture>(1, 1)); // invisible; catches drags between the buttons
    grid->add(ground);
    grid->onPress.add(handler(this, &ServerPage::onGridPress));
    grid->onMove.add(handler(this, &ServerPage::onGridMove));
    holder->add(grid);

    double height = 0;
    for (std::size_t number = 0; number < servers.serverList.size(); ++number) {
        const auto& entry = *servers.serverList[number];
        // The dashes are needed for more than looks: with an empty text `Reset` returns early, and
        // the button would have no background.
        const auto name = make<CUniversalButton>(entry.serverName.empty() ? noName : entry.serverName,
            CUniversalButton::Look {
                nameFormat(entry), BaseFun::GetObjByClassName("CSelectServerBack"), { double(entryWidth), 0 } });
        name->scaleX = name->scaleY = layout.scale;
        // Server number 5 with four per row at scale 1 stands in column 1 and row 1, at x 225 and
        // y 55.
        name->x = columnWidth * double(number % layout.perRow) * layout.scale;
        name->y = (rowHeight * double(number / layout.perRow) + 5) * layout.scale;
        // A server may have several ids; the first one stands for it, so there must be at least
        // one.
        name->onTap.add(handler(this, &ServerPage::onServer, entry.serverID.front()));
        grid->add(name);
        entries.push_back(name);
        // Must follow `push_back`, because `addBadge` reads the scale from the last entry.
        addBadge(*grid, entry, { name->x, name->y });
        height = name->y + rowHeight * layout.scale;
    }
    frame = BaseFun::GetObjByClassName("CNowSelectServer");
    frame->setWidth(entryWidth * layout.scale);
    frame->scaleY = layout.scale;
    // The frame lies above the buttons, so it must let taps through to them.
    frame->mouseEnabled = false;
    grid->add(frame);
    ground->setWidth(layout.list.width);
    ground->setHeight(std::max(height, layout.list.height));

    scrollArea = make<IOSScrollArea>();
    holder->add(scrollArea);
    // The extra 1 makes the content higher than the view even for a short list, which keeps the
    // end offset in `rebuild` below 0.
    scrollArea->setUp(IOSScrollArea::VERTICAL, grid, { layout.list.width, layout.list.height },
        { layout.list.width, std::max(height, layout.list.height) + 1 });
}

void ServerPage::addBadge(Sprite& grid, const ServerEntry& entry, Point at)
{
    const auto badge = std::find_if(
        std::begin(badges), std::end(badges), [&](const Badge& row) { return row.state == entry.cutinto; });
    if (badge == std::end(badges))
        return;
    const double scale = entries.back()->scaleX;
    const auto art = BaseFun::GetObjByClassName(badge->art);
    art->mouseEnabled = false;
    // At scale 1.25 a normal badge grows by 1.25 and its offset of 180 becomes 225. A fixed one
    // grows by 1.5625, while its offset stays 46, 10.
    art->scaleX = art->scaleY = badge->isFixed ? scale * scale : scale;
    art->x = at.x + badge->place.x * (badge->isFixed ? 1 : scale);
    art->y = at.y + badge->place.y * (badge->isFixed ? 1 : scale);
    grid.add(art);
}

void ServerPage::buildCurrentServer(const Layout& layout)
{
    const auto label = screen.CreateStaticLabel(LanguageInfo::text("useraccount_label_nowserver"));
    label->x = layout.list.x;
    label->y = layout.list.y + layout.list.height + 14;
    add(label);
    current = makeServerButton();
    // This button only displays the selection.
    current->mouseEnabled = false;
    current->x = label->x + label->width() + 10;
    current->y = label->y - 2;
    add(current);
}

void ServerPage::InitRecentLoginServers(const Layout& layout)
{
    double x = layout.list.x;
    const double y = layout.window.y + layout.window.height - 62;
    for (const auto& id : Cookie::getInstance().rootCookie["recentLoginArr"].items()) {
        const auto server = servers.findFirst(id.toText());
        // An id from the cookie may no longer be in the list.
        if (!server)
            continue;
        // `x` is still at the start only before the first server found, so the label appears once,
        // or not at all if none is found.
        if (x == layout.list.x) {
            const auto label = screen.CreateStaticLabel(LanguageInfo::text("useraccount_label_recentServers"));
            label->x = x;
            label->y = y + 2;
            add(label);
            x += label->width() + 10;
        }
        const auto name = makeServerButton();
        showServer(*name, server);
        name->x = x;
        name->y = y;
        // Goes straight to `choose`: these buttons lie outside the grid, so there is no drag to
        // tell from a tap.
        name->onTap.add(handler(this, &ServerPage::choose, server->serverID.front()));
        add(name);
        x += 210;
    }
}

void ServerPage::buildConfirmButton(const Layout& layout)
{
    const auto confirmButton = sureButton(LanguageInfo::text("default_msg_btn"));
    confirmButton->x = layout.window.x + layout.window.width - confirmButton->width() - 20;
    confirmButton->y = layout.window.y + layout.window.height - confirmButton->height() - 16;
    confirmButton->onTap.add(handler(this, &ServerPage::confirm));
    add(confirmButton);
}

void ServerPage::showSelection()
{
    // The selection can change while the page is empty, before it is built or after `release`.
    if (!current)
        return;
    showServer(*current, servers.serverSelected);
    const auto& list = servers.serverList;
    // With no selection, or one not in the list, the search gives the list's size, and the frame
    // is hidden. Comparing with `entries` also covers a list that has grown since the page was
    // built.
    const auto place
        = static_cast<std::size_t>(std::find(list.begin(), list.end(), servers.serverSelected) - list.begin());
    frame->visible = place < entries.size();
    if (!frame->visible)
        return;
    frame->x = entries[place]->x;
    frame->y = entries[place]->y;
}

void ServerPage::onServer(const std::string& id)
{
    // A drag that ends on a button must not choose that server.
    if (!isMoved)
        choose(id);
}

void ServerPage::choose(const std::string& id)
{
    servers.SetSelectServer(id);
    confirm();
}

void ServerPage::confirm()
{
    // The page stays open meanwhile; the loaded list comes back through `CUserAccount::onServers`.
    if (!servers.serverSelected) // the player's own may be back in the list
        return servers.LoadServerList(true);
    // Hidden first, so that the next page doesn't open beneath this one.
    HideSelectServer();
    if (onPicked)
        onPicked();
    else
        screen.ShowSelectAccount();
}

}
