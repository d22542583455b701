/*
 * Shows a player's card over a container and turns its buttons into notices or calls for that
 * player. ShowOperate sets the uid and name that the drawing and the buttons use, and draws at
 * once with what is known; the record and then the portrait arrive later, and each causes a new
 * drawing. Records are kept by uid and portraits by icon number, so a second visit needs no
 * request. Answers are matched to requests by their order alone.
 */
#include "COperateBox.h"

#include "ChatRoom.h"
#include "UserNameList.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/chatRoom/constInfo/ChatroomNames.h"
#include "module/mail/ui/CSendEmail.h"
#include "module/useraccount/constInfo/UserAccountNames.h"
#include "runtime/text/Markup.h"
#include "services/Drawing.h"
#include "toolkit/MainFont.h"
#include "toolkit/StageCover.h"
#include "toolkit/Tints.h"
#include "toolkit/button.h"
#include "words/words.h"

namespace game {

namespace {

constexpr Point operateBoxSize { 715, 240 };
constexpr Rectangle operateHeadFrame { 22, 20, 175, 175 };

}

COperateBox::COperateBox()
    : panel(make<TapCanvas>(operateBoxSize))
{
    // The cover goes in first and therefore lies beneath the panel.
    add(stageCover());
    panel->x = half(STAGE_WIDTH - operateBoxSize.x);
    panel->y = half(STAGE_HEIGHT - operateBoxSize.y);
    add(panel);
    addButtons();
    onTap.add(handler(this, &COperateBox::onAnyTap));
    AddListener(ModuleName::chatroom, ETChatroom::getUserHeadIDOK, handler(this, &COperateBox::onPlayers));
    AddListener(ModuleName::shell, ShellEventType::RelogGame, handler(this, &COperateBox::forgetPlayers));
}

void COperateBox::addButtons()
{
    struct Row {
        const char* name;
        const char* labelKey;
        Point middle;
        bool isBlue;
        void (COperateBox::*operation)();
    };
    // The position in this table is the button's bit in the show types, so the order must match
    // the constants in the header. Following and its opposite share one place, and a show type
    // should contain at most one of them.
    constexpr Row rows[] = {
        { ETChatroom::sendMialOperate, "chatroomMailButtonName", { 341, 187 }, false, &COperateBox::writeMail },
        { ETChatroom::talkPerson, "chatroomPerson", { 590, 53 }, true, &COperateBox::talkInPrivate },
        { ETChatroom::guanzhu, "chatroomAttention", { 590, 120 }, false, &COperateBox::follow },
        { ETChatroom::removeAtten, "chatroomRemoveAtten", { 590, 120 }, false, &COperateBox::stopFollowing },
        { ETChatroom::pingbi, "chatroomPingbi", { 590, 187 }, true, &COperateBox::block },
    };
    for (const auto& row : rows) {
        const auto control = make<button>();
        control->setLabel(LanguageInfo::text(row.labelKey));
        if (row.isBlue)
            control->setBackFilters(tint::blue());
        control->name = row.name;
        // The table gives the middle of the button. The corner is worked out after the label is
        // set, from the size the control has then.
        control->x = row.middle.x - half(control->width());
        control->y = row.middle.y - half(control->height());
        control->onTap.add(handler(this, row.operation));
        panel->add(control);
        buttons.push_back(control);
    }
}

void COperateBox::ShowOperate(const std::string& uid, const std::string& playerName, Sprite& container, int showType)
{
    if (uid.empty() || playerName.empty())
        return;
    shownUid = uid;
    shownName = playerName;
    if (players.contains(uid))
        loadHead();
    else
        askForPlayer();
    draw();
    SetShowButton(showType);
    container.add(Ref<DisplayObject>(this));
}

void COperateBox::SetShowButton(int showType)
{
    // Bit 0 belongs to the first button. 55 is binary 110111 and shows mail, private chat, follow
    // and block; 43 is 101011 and shows mail, private chat and stop following. Bits beyond the
    // last button are ignored.
    for (std::size_t bit = 0; bit < buttons.size(); ++bit)
        buttons[bit]->visible = showType >> bit & 1;
}

void COperateBox::draw()
{
    const auto& frame = operateHeadFrame;
    // Each drawing starts from an empty panel, so it can be repeated whenever more data arrives. A
    // missing record or portrait just leaves the frame empty.
    panel->reset(operateBoxSize);
    panel->paintArt("CPublic_bk_black", { 0, 0, operateBoxSize.x, operateBoxSize.y });
    panel->paintArt("CPublic_bk_prop", frame);
    if (const auto player = players.find(shownUid); player != players.end())
        if (const auto head = heads.find(player->second["icon"].toInt()); head != heads.end())
            panel->paintPicture(head->second, { frame.x + 1.5, frame.y + 1.5, 172, 172 });
    panel->paintText(escaped(shownUid), mainFormat(24), { frame.x, frame.y + frame.height, frame.width, 36 });
    drawOnPlate(guildLine(), 29);
    drawOnPlate(shownName, 96);
}

/** A long text is scaled down to fit the plate. */
void COperateBox::drawOnPlate(const std::string& text, double top)
{
    const auto plate = panel->paintArt("CChatroomNameBack", { 215, top, 253, 49 });
    // Cutting before the escaping keeps an entity from being split.
    const auto shortText = ChatText::firstUnits(text, 24);
    const auto words = BaseFun::createStrCacheBmd(escaped(shortText), mainFormat(30, 0x000000));
    // The factor never exceeds 1, so short text keeps its size. On a plate 253 wide, text 300 wide
    // gets 243 / 300 = 0.81, unless the height demands less.
    const double scale = std::min({ 1.0, (plate.width - 10) / words->width, plate.height / words->height });
    const Point size { words->width * scale, words->height * scale };
    panel->paintPicture(
        words, { plate.x + half(plate.width - size.x), plate.y + half(plate.height - size.y), size.x, size.y });
}

std::string COperateBox::guildLine() const
{
    const auto player = players.find(shownUid);
    const auto guild = player == players.end() ? Value() : player->second["group"];
    // A player whose record hasn't arrived yet is shown like one without a guild, until the answer
    // brings a new drawing.
    return LanguageInfo::text("group_bangpai")
        + (isSet(guild["groupID"]) ? ":" + guild["groupName"].toText() : ": " + LanguageInfo::text("none"));
}

void COperateBox::askForPlayer()
{
    // Each request must add exactly one entry, because onPlayers takes one off for each answer.
    askedUids.push_back(shownUid);
    // The order names the module and the event under which the answer is to come back, which is
    // the notice the constructor listens for.
    SetNotice(ModuleName::useraccount, UserAccountEventType::UserAccountOrder,
        record({ { "type", UserAccountEventType::GETUSERDATA }, { "uidArr", list({ shownUid }) },
            { "modulename", ModuleName::chatroom }, { "eventname", ETChatroom::getUserHeadIDOK } }));
}

void COperateBox::onPlayers(const NoticeEvent& notice)
{
    if (askedUids.empty())
        return;
    const auto uid = askedUids.front();
    // The entry goes even when the answer is empty. Otherwise all later answers would be stored
    // under the wrong uid.
    askedUids.pop_front();
    if (!notice.body[0])
        return;
    players[uid] = notice.body[0];
    // An answer for a player shown earlier is only stored; the card on display belongs to somebody
    // else by now.
    if (uid != shownUid)
        return;
    loadHead();
    draw();
}

void COperateBox::loadHead()
{
    // The record must already be in `players`, as at() throws without it. Players with the same
    // icon share one loaded picture.
    const int headID = players.at(shownUid)["icon"].toInt();
    if (!heads.contains(headID))
        loads->load(bigHeadPath(headID), handler(this, &COperateBox::onHead, headID));
}

void COperateBox::onHead(int headID, const Ref<Picture>& head)
{
    heads[headID] = head;
    // The drawing looks up the player shown now, so a late portrait of another player can't appear
    // on this card.
    draw();
}

/** On another server the same uid is a different player. */
void COperateBox::forgetPlayers()
{
    // The portraits can stay, since they are stored by icon number and not by player.
    players.clear();
    askedUids.clear();
}

void COperateBox::onAnyTap(TouchEvent& tap)
{
    // Keeps the tap from reaching the container beneath, where it could also hit an area of the
    // chat page.
    tap.stop();
    HideOperate();
}

// The form opens in the box's parent, so this must run while the box is still on display.
void COperateBox::writeMail() { CSendEmail::openIn(*parent(), shownName, shownUid); }

void COperateBox::talkInPrivate()
{
    SetNotice(ModuleName::chatroom, ETChatroom::changetoperson, record({ { "uid", shownUid }, { "name", shownName } }));
}

void COperateBox::follow()
{
    // A blocked player can't be followed; the user gets a message and no order goes out.
    if (UserNameList::getInstance().GetBlackByUid(shownUid))
        AddMsg(LanguageInfo::text("chatroomCanotAttBlack"));
    else
        order(ETChatroom::guanzhu);
}

void COperateBox::stopFollowing() { order(ETChatroom::removeAtten); }

void COperateBox::block()
{
    // Only asks the question. The block itself depends on the answer, which carries this uid and
    // name.
    ChatRoom::getInstance().ShowSureMessage(
        LanguageInfo::text("chatroomaddBlackList"), ChatroomEvent::ADDBLACKLIST, shownUid, shownName);
}

void COperateBox::order(const char* type)
{
    SetNotice(ModuleName::chatroom, ChatroomCommandName::chatroom, record({ { "type", type }, { "uid", shownUid } }));
}

}
