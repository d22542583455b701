/*
 * Runs the mailbox screen. Opening asks for the player's profile, builds the display and then
 * either shows the cached mails or orders a fetch of up to 100. Fetched mails come back as a
 * notice, pass through `readMails` and are listed by tab, in rows that are reused. Closing drops
 * the display but keeps the mails, the nickname and `newMsgNum` for the next opening.
 */
#include "CMailUi.h"

#include "CSendEmail.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/chatRoom/ui/UserNameList.h"
#include "module/mail/constInfo/MailNames.h"
#include "toolkit/MainFont.h"
#include "toolkit/ReturnButton.h"
#include "toolkit/StageCover.h"
#include "words/words.h"

namespace game {

namespace {

constexpr double mailBarHeight = 50;
constexpr double mailPanelTop = 62; // the tabs stand on it

}

void CMailUi::init()
{
    CUi::init();
    askData({ .player = Root::profile }, whileOpen(&CMailUi::onProfile));
}

void CMailUi::release()
{
    // There is no scroll area yet if the screen closes before the profile has arrived.
    if (scrollArea)
        scrollArea->release();
    // The name list is a single instance that outlives this display, so it is released on its own
    // before the children are removed.
    UserNameList::getInstance().releaseFrom(*this);
    removeAll();
    selectedTab.clear();
    tabs.clear();
    rows.clear();
    // This null makes `SetMsgType` return early while the screen is closed, when a fetched page or
    // a failure can still come in.
    content = nullptr;
    scrollArea = nullptr;
    CUi::release();
}

void CMailUi::onProfile(const Value& all)
{
    if (!all[Root::profile]) {
        AddMsg(LanguageInfo::text("shell_load_php_error"));
        return close();
    }
    build();
    // Has to be set before mails arrive, because `onMails` fills it into their placeholders.
    nickname = decodedName(all[Root::profile]["nickName"]);
    // Also while the screen is closed.
    AddListener(ModuleName::mail, MailEventType::RefMail, handler(this, &CMailUi::onMails));

    // A -1 stays as it is and leads to a fetch that starts from an empty list. Otherwise the
    // shared count decides: 0 shows the cached mails, 3 fetches the page again.
    if (newMsgNum == -1)
        mails.clear();
    else
        newMsgNum = ConstInfo::getInstance().newMsgNum;
    if (newMsgNum == 0)
        refresh();
    else
        postOrder(MailEventType::MailOrder, MailEventType::GetMail, record({ { "pageNum", 0 }, { "pageIndex", 100 } }));
}

void CMailUi::build()
{
    const auto& settings = ConstInfo::getInstance();
    const auto ground = make<TapCanvas>(settings.gameSize(), opaqueBackground());
    ground->paintArt(
        "CPublic_bk_black", { 0, mailPanelTop, settings.STAGEW, STAGE_HEIGHT - mailBarHeight - mailPanelTop });
    const auto bar
        = ground->paintArt("CPublic_bk_topLine", { 0, STAGE_HEIGHT - mailBarHeight, settings.STAGEW, mailBarHeight });
    ground->paintText(LanguageInfo::text("xinxi_jinqi"), mainFormat(30), bar);
    add(ground);

    const auto gameMaster = BaseFun::GetObjByClassName("CChatroomIconGM");
    gameMaster->name = "gameMaster";
    gameMaster->x = STAGE_WIDTH - 165 - gameMaster->width();
    gameMaster->y = 12;
    gameMaster->onTap.add(handler(this, &CMailUi::writeToGameMaster));
    add(gameMaster);

    const auto back = returnButton();
    back->onTap.add(handler(this, &CMailUi::close));
    add(back);
    addTabs();
    addList();

    const Ref<UserNameList> names(&UserNameList::getInstance());
    names->init();
    names->SetShowTab(1 << UserNameList::ATTENTION);
    names->SetShowButton(COperateBox::otherShowType & COperateBox::noClostButton);
    add(names);
}

void CMailUi::addTabs()
{
    constexpr int pitch = 170;
    constexpr std::pair<const char*, const char*> labels[]
        = { { "sys", "xinxi_xitong" }, { "user", "xinxi_youxi" }, { "gonggao", "xinxi_gonggao" } };
    // Centres the group: three tabs take up 3 * 170 = 510, and half of the remaining width goes to
    // the left of them.
    int left = half(STAGE_WIDTH - pitch * int(std::size(labels)));
    for (const auto& [tabName, key] : labels) {
        const auto tab = make<ShopTable>();
        tab->setLabel(LanguageInfo::text(key));
        tab->setSelectStatus(false);
        tab->name = tabName;
        tab->x = std::exchange(left, left + pitch);
        tab->y = 10;
        tab->onTap.add(handler(this, &CMailUi::onTab, tab->name));
        add(tab);
        tabs.push_back(tab);
    }
}

void CMailUi::addList()
{
    const auto listArea = make<Sprite>();
    listArea->y = 100;
    content = make<Sprite>();
    scrollArea = make<IOSScrollArea>();
    listArea->add(content);
    listArea->add(scrollArea);
    add(listArea);
    const Point window { double(STAGE_WIDTH), STAGE_HEIGHT - mailBarHeight - 110 };
    scrollArea->setUp(IOSScrollArea::VERTICAL, content, window, window);
}

// Creates a row when its index is first needed and keeps it for later lists. `index` may be at
// most `rows.size()`, so rows must be requested in order from 0. The row is added to `content`
// again each time, because `SetMsgType` empties that first. Row 3 stands at 3 * 60 = 180.
CMail& CMailUi::rowAt(std::size_t index)
{
    if (index == rows.size()) {
        rows.push_back(make<CMail>());
        rows.back()->x = half(STAGE_WIDTH - CMail::size.x);
        rows.back()->y = CMail::size.y * double(index);
    }
    content->add(rows[index]);
    return *rows[index];
}

void CMailUi::SetMsgType(const std::string& tab)
{
    if (!content)
        return;
    selectedTab = tab;
    for (const auto& control : tabs)
        control->setSelectStatus(control->name == tab);

    content->removeAll();
    std::size_t shown = 0;
    // A message takes up a normal row, but gets no tap handler.
    const auto say = [&](const char* key) {
        rowAt(shown++).ReSet({ .data = record({ { "title", LanguageInfo::text(key) } }) });
    };
    // The failure line stands above the cached mails. It counts as a shown row, so the line for an
    // empty tab doesn't appear as well.
    if (hasFailed)
        say("xinxi_failed");
    for (std::size_t index = 0; index < mails.size(); ++index)
        if (mails[index].tab == tab) {
            // The two indices differ as soon as mails of other tabs lie in between: the mail at 5
            // may stand in row 2. `read` needs the first to find the mail and the second to
            // repaint its row.
            rowAt(shown).ReSet(mails[index], handler(this, &CMailUi::read, index, shown));
            ++shown;
        }
    if (shown == 0)
        say("xinxi_Wuxinxi");
    // Even a short list is made one unit taller than the scroll window, whose height is reduced by
    // 110 instead of 109.
    const double listHeight = std::max(CMail::size.y * double(shown), STAGE_HEIGHT - mailBarHeight - 109);
    scrollArea->setItemSize(0, 0, STAGE_WIDTH, static_cast<int>(listHeight));
}

void CMailUi::onMails(const NoticeEvent& notice)
{
    // A notice without a body leaves the cached mails and the failure state as they are.
    if (!notice.body)
        return;
    // `readMails` marks as many of the latest mails as new as this count says.
    newMsgNum = ConstInfo::getInstance().newMsgNum;
    mails = readMails(notice.body, newMsgNum, nickname);
    hasFailed = false;
    refresh();
}

/**
 * Also forces a fetch at the next opening. The menu has already reset the count of new mails, so none would be made
 * otherwise.
 */
void CMailUi::onNoMails()
{
    newMsgNum = -1;
    hasFailed = true;
    refresh();
}

void CMailUi::onTab(const std::string& tab)
{
    if (tab != selectedTab)
        SetMsgType(tab);
}

void CMailUi::read(std::size_t mailIndex, std::size_t rowIndex)
{
    auto& mail = mails.at(mailIndex);
    const auto data = mail.data;
    // A mail without a text opens nothing and keeps its mark as new.
    if (!data["msg"])
        return;
    // Only the first reading repaints the row, which then loses its yellow bold title. The handler
    // is passed again because `ReSet` sets up the tap area anew.
    if (std::exchange(mail.isNew, false))
        rows.at(rowIndex)->ReSet(mail, handler(this, &CMailUi::read, mailIndex, rowIndex));

    std::vector<std::string> buttons;
    for (const auto& label : data["btnArr"].items())
        buttons.push_back(label.toText());
    // The mail's acts aren't run here. The box receives them as `paramArr`, together with the
    // shell's order for them.
    AddMsg(data["msg"].toText(),
        { .title = data["title"].toText(),
            .gid = data["head"] == Value() ? -1 : data["head"].toInt(),
            .btns = buttons,
            .callBackEvtType = ShellEventType::ActMsgOrder,
            .callBackModuleName = ModuleName::shell,
            .paramArr = data["actArr"],
            .userName = data["userName"].otherwise("").toText(),
            .userHead = data["userHead"].otherwise("").toText() });
}

void CMailUi::writeToGameMaster() { CSendEmail::openForGameMaster(*this); }
// Closing goes through the module's command, which hides the UI.
void CMailUi::close() { postOrder(MailEventType::MailOrder, MailEventType::Close); }

}
