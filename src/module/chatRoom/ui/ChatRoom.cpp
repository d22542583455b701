/*
 * Runs the chat screen around an engine that receives and shows the messages. The engine is
 * created on the first event or opening and survives the closing of the screen, so that messages
 * are still taken in; only ReleaseAll drops it. Opening draws the page and tabs first, then asks
 * for data, and the engine gets the page once that data is complete. Taps on painted pieces are
 * found through a list of areas, and most of the resulting actions go on as orders or to other
 * modules.
 */
#include "ChatRoom.h"

#include "COperateBox.h"
#include "HelpDocManager.h"
#include "UserNameList.h"
#include "app/HelpType.h"
#include "app/ModuleName.h"
#include "module/chatRoom/constInfo/ChatroomNames.h"
#include "module/chatRoom/stateswitch/switchChatroom.h"
#include "module/mail/ui/CSendEmail.h"
#include "module/msgline/constInfo/MsgLineNames.h"
#include "module/shell/lookUps.h"
#include "module/shop/stateswitch/switchShop.h"
#include "services/Cookie.h"
#include "toolkit/MainFont.h"
#include "toolkit/ReturnButton.h"
#include "toolkit/StageCover.h"
#include "toolkit/UIMakerFunction.h"
#include "words/words.h"

namespace game {

namespace {

constexpr Rectangle firstChatTab { 300, 5, 120, 45 };
constexpr auto greetedDaysKey = "continueslyLoad"; // in the local store

// Centres the label on the art. The same function paints the resting tabs and the highlighted one.
void paintChatTab(TapCanvas& canvas, const char* art, const ChatTab& tab, const Rectangle& place, double opacity)
{
    canvas.paintArt(art, place, opacity);
    const auto label = BaseFun::createStrCacheBmd(tab.name, mainFormat(28));
    canvas.paintPicture(
        label, { place.x + half(place.width - label->width), place.y + half(place.height - label->height) }, opacity);
}

// Greetings exist for 1 to 4 days: 0 becomes 1, and 6 becomes 4.
int greetingNumber(int days) { return std::clamp(days, 1, 4); }

}

void ChatRoom::OnRecieve()
{
    // The engine and its listeners are made once; otherwise each event would add them again and a
    // tap on a name would be handled several times. The stream is initialised on each call, with
    // the uid set at that time.
    if (!chatroomModule) {
        chatroomModule = make<ModulechatroomEntry>();
        chatroomModule->addEventListener(ChatroomEvent::CLICKONE, handler(this, &ChatRoom::onName));
        chatroomModule->addEventListener(ChatroomEvent::LINKCLICK, handler(this, &ChatRoom::onLink));
        chatroomModule->addEventListener(ChatroomEvent::SENDMESSAGE, handler(this, &ChatRoom::onUnseenLine));
    }
    chatroomModule->InitStream(switchChatroom::getInstance().UID);
}

void ChatRoom::OnRecieve(const StreamEvent& event)
{
    OnRecieve();
    // One blocked party is enough to drop the event, whichever of the three fields names it.
    // Fields that the event lacks are skipped.
    for (const auto* party : { "uid", "tuid", "suid" })
        if (event.data.has(party) && UserNameList::getInstance().GetBlackByUid(event.data[party].toText()))
            return;
    chatroomModule->OnRecieve(event);
}

void ChatRoom::SetFilterKeys(const std::string& words)
{
    if (chatroomModule)
        chatroomModule->SetFilterKeys(words);
}

void ChatRoom::ReleaseAll()
{
    // The screen closes first because release() still uses the engine. The member is then emptied
    // before the engine's last call, so nothing reached from there finds it again.
    release();
    if (const auto engine = std::exchange(chatroomModule, nullptr))
        engine->ReleaseUI(1);
}

void ChatRoom::init()
{
    if (isOpen())
        return;
    CUi::init();
    // The engine must exist before the page can be used: the tabs and the private chat call it
    // without a check.
    OnRecieve();
    const auto& settings = ConstInfo::getInstance();
    page = make<TapCanvas>(settings.gameSize(), opaqueBackground());
    page->onTap.add(handler(this, &ChatRoom::onPageTap));
    add(page);
    drawPieces();
    drawTabs();
    askData({ .player = "0|4|5", .tables = "helpdoc.data|pubinfo.data", .uid = switchChatroom::getInstance().UID },
        whileOpen(&ChatRoom::onData));
    AddListener(ModuleName::chatroom, ETChatroom::changetoperson, whileOpen(&ChatRoom::onPersonTalk));
}

void ChatRoom::release()
{
    if (!isOpen())
        return;
    // The engine and the name list give up the page while it still exists. The name list is a
    // shared object that outlives the page.
    chatroomModule->ReleaseUI();
    UserNameList::getInstance().releaseFrom(*page);
    // The areas belong to the page that is going; left in place, they would pile up beside those
    // of the next opening.
    clickAreas.clear();
    page->removeAll();
    removeAll();
    page = selectedTab = nullptr;
    CUi::release();
}

void ChatRoom::drawPieces()
{
    struct Piece {
        const char* className;
        Rectangle place;
        void (ChatRoom::*onTapped)() = nullptr;
    };
    const double right = STAGE_WIDTH, bottom = STAGE_HEIGHT;
    // Later pieces are painted over earlier ones, so the background stands first. A piece with a
    // method also becomes a tap area.
    const Piece chatRoomConstUIArr[] = {
        { "CChatroomRecordBack", { 0, 50, right, bottom - 110 } }, // red text is readable only on a dark background
        { "CPublic_bk_topLine", { 0, 0, right, 50 } },
        { "CChatRoomInput", { 180, bottom - 50, right - 345, 35 } },
        { "CClearScreen", { right - 225, 5 }, &ChatRoom::clearScreen },
        { "CChatroomIconGM", { right - 150, 5 }, &ChatRoom::connectGM },
        { "Cmgroupbtn", { right - 75, 5 }, &ChatRoom::groupbtn },
        { "CMainUi_zhuge", { right - 110, bottom - 180 }, &ChatRoom::helpbut },
    };
    for (const auto& [className, place, onTapped] : chatRoomConstUIArr) {
        // Some places give only a corner, so the tap area comes from the rectangle that paintArt
        // returns.
        const auto covered = page->paintArt(className, place);
        if (onTapped)
            clickAreas.push_back({ covered, handler(this, onTapped) });
    }
    const auto back = returnButton();
    back->name = ETChatroom::close;
    back->onTap.add(handler(this, &ChatRoom::close));
    page->add(back);
}

void ChatRoom::drawTabs()
{
    const auto tabs = ChatRoomConstInfo::selectTabNameArr();
    auto place = firstChatTab;
    for (const auto& tab : tabs) {
        paintChatTab(*page, "CDsp_Spr_NoSelectedShopTable", tab, place, 0.5);
        // The area reaches 10 above the tab, which makes it easier to hit: for y = 5 and height 45
        // it covers -5 to 50. It is bound to this tab's place before the place moves on to the
        // next.
        clickAreas.push_back({ { place.x, place.y - 10, place.width, place.height + 10 },
            handler(this, &ChatRoom::changeChanel, tab, place) });
        place.x += place.width;
    }
    // One canvas serves as the highlight for all tabs. It lies over the painted row and is moved
    // by markTab.
    selectedTab = make<TapCanvas>(Point { place.width, place.height });
    page->add(selectedTab);
    markTab(tabs.front(), firstChatTab);
}

void ChatRoom::markTab(const ChatTab& tab, const Rectangle& place)
{
    // The channel and the highlight change together here, so that changeChanel can tell whether a
    // tab is already selected.
    selectedChannel = tab.type;
    selectedTab->reset({ place.width, place.height });
    paintChatTab(*selectedTab, "SDsp_Spr_SelectedShopTable", tab, { 0, 0, place.width, place.height }, 1);
    selectedTab->x = place.x;
    selectedTab->y = place.y;
}

void ChatRoom::onData(const Value& all)
{
    // The help texts are kept before the checks below, so a failure of the player's data doesn't
    // take them away.
    HelpDocManager::getInstance().docObj = all["helpdoc.data"];
    if (!all[Root::relations])
        return AddMsg("chatRoom loadUserInfo Error: NO.5 message");
    if (!all[Root::profile])
        return AddMsg("chatRoom loadUserInfo Error: userInfo message");
    // Without this part the engine isn't given the page, and the name list isn't added.
    if (!all[Root::record])
        return;
    chatroomModule->Init(page, engineParameters());

    const Ref<UserNameList> names(&UserNameList::getInstance());
    names->init();
    names->SetShowTab();
    names->SetShowButton();
    // Added after the engine has set up its part of the page, so the list lies on top.
    page->add(names);
    // The greeting's text comes from this table, so without it no greeting is requested.
    if (all["pubinfo.data"])
        continueslyLoad();
}

ModulechatroomEntry::Parameters ChatRoom::engineParameters() const
{
    const double right = STAGE_WIDTH, bottom = STAGE_HEIGHT;
    const auto* font = ConstInfo::font_Tahoma.fontName;
    const auto guild = playerData("0.group.groupID");
    return { .uid = switchChatroom::getInstance().UID,
        .groupID = isSet(guild) ? guild.toInt() : -1,
        .recordConfig = { 0, 50, right - 50, bottom - 120 },
        .recordFormat = { .font = font, .size = 20, .color = 0xFFFFFF, .leading = 6 },
        .input = { .inputConfig = { 0, bottom - 50, right, 35 },
            .inputWidth = right - 355,
            .maxWidth = right,
            .selectTabName = ChatRoomConstInfo::selectTabNameArr(),
            .inputFormat = { .font = font, .size = 20 } } };
}

std::optional<int> ChatRoom::ungreetedDays() const
{
    const int days = playerData("0.analytics.continuousLogin").toInt();
    // The store holds the day count that was last greeted. With 2 stored and 3 days now, the
    // result is 3; once 3 is stored, it is empty until the count changes.
    return days == Cookie::getInstance().cookie[greetedDaysKey].toInt() ? std::nullopt : std::optional(days);
}

void ChatRoom::continueslyLoad()
{
    // Reading the flag also clears it, so one opening from the menu leads to one attempt at most.
    if (!std::exchange(switchChatroom::getInstance().fir, false))
        return;
    if (const auto days = ungreetedDays())
        postOrder(
            ChatroomCommandName::chatroom, ETChatroom::continueslyLoad, record({ { "index", greetingNumber(*days) } }));
}

void ChatRoom::cookieFlush(const Value& greeting)
{
    // Checked again because the reply comes later: the greeting may have been shown or the engine
    // dropped in the meantime.
    const auto days = ungreetedDays();
    auto& store = Cookie::getInstance();
    if (!days || !store.cookie || !chatroomModule)
        return;
    // Stores the real count, not the limited greeting number. With 4 stored for 6 days, the
    // comparison would fail and the same greeting would come again.
    store.cookie.set(greetedDaysKey, *days);
    store.FlushCookie();

    // The list starts at 0, so the greeting for 6 days has number 4 and is entry 3.
    auto text = pubinfo()["continuously_load"][greetingNumber(*days) - 1].toText() + "(id:" + ownUid() + ")";
    if (!greeting["huoyue"].isAbsent())
        text += "(" + greeting["huoyue"].toText() + ")";
    chatroomModule->AppendText(R"(<font color="#ff0000" size="22">)" + text + "</font>");
    chatroomModule->AppendText(greeting["showInfo"].otherwise("").toText());
}

void ChatRoom::ShowSureMessage(
    const std::string& text, const std::string& kind, const std::string& uid, const std::string& playerName) const
{
    // The question's answer returns to this module as an order. The list starts with the order's
    // name, followed by what is to be done and for whom, so nothing about the pending question is
    // kept here.
    AddMsg(text,
        { .btns = { LanguageInfo::text("cityDetailRepairMessageCancel"),
              LanguageInfo::text("cityDetailRepairMessageSure") },
            .callBackEvtType = ChatroomCommandName::chatroom,
            .callBackModuleName = ModuleName::chatroom,
            .paramArr = list({ ETChatroom::removeCallback, kind, uid, playerName }) });
}

void ChatRoom::onPageTap(TouchEvent& tap)
{
    // The last area wins: the edge between two tabs belongs to the right one.
    const auto hit = std::find_if(clickAreas.rbegin(), clickAreas.rend(),
        [&](const auto& area) { return UIMakerFunction::IsMouseInArea(tap.stage, area.place); });
    if (hit != clickAreas.rend())
        Handler<>(hit->onTapped)(); // call a copy: the handler may close the screen
}

void ChatRoom::close() { postOrder(ChatroomCommandName::chatroom, ETChatroom::close); }

void ChatRoom::changeChanel(const ChatTab& tab, const Rectangle& place)
{
    // A tap on the selected tab changes nothing and leaves the engine alone.
    if (tab.type == selectedChannel)
        return;
    // The shown record, the input and the highlight must move together, or the player would write
    // into another channel than the one on display.
    chatroomModule->SelectChannel(tab.type);
    chatroomModule->SetInputType(tab.type);
    markTab(tab, place);
}

void ChatRoom::connectGM() { CSendEmail::openForGameMaster(*page); }

void ChatRoom::groupbtn()
{
    // The value -1 bars the way to the group module, and a message with a single button appears
    // instead.
    if (playerData("0.analytics.useArrListIndex") == -1)
        AddMsg(LanguageInfo::text("group_noenter"), { .btns = { LanguageInfo::text("buts_sure") } });
    else
        StartModule(ModuleName::group);
}

void ChatRoom::onPersonTalk(const NoticeEvent& notice)
{
    chatroomModule->ChangeToPersonTalk(notice.body["uid"].toText(), notice.body["name"].toText());
}

void ChatRoom::onName(ChatroomEvent& event)
{
    // This show type offers following but not its opposite.
    COperateBox::getInstance().ShowOperate(event.uid, event.nickName, *page, COperateBox::normalShowType);
}

void ChatRoom::onLink(ChatroomEvent& event)
{
    // The link's text chooses the target, and an unknown one is ignored. The group link takes the
    // same path as the button, so the same condition applies.
    if (event.msg == "vip") {
        ShowWeb(HelpType::GetHelpUrl(HelpType::helpType_vip));
    } else if (event.msg == "shop") {
        switchShop::getInstance().chooseIngotGoods();
        StartModule(ModuleName::shop);
    } else if (event.msg == "group") {
        groupbtn();
    }
}

void ChatRoom::onUnseenLine(ChatroomEvent& event)
{
    constexpr double oldAge = 3600000; // milliseconds
    // Lines that are an hour old or more aren't announced, which leaves out old records from the
    // server. A line without a time counts as new.
    if (event.time && serverMilliseconds() - *event.time >= oldAge)
        return;
    SetNotice(ModuleName::MsgLine, MsgLineCommandName,
        record({ { "type", ETMsgLine::AppendText }, { "text", event.msg }, { "time", 2 } }));
}

}
