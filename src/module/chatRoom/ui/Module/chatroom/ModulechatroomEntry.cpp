/*
 * Links the chat server, the recorded lines and the two views. A received event becomes a message,
 * then a line of markup, which is stored per channel and shown if the screen is open, or announced
 * if it is not. A sent text waits in `unanswered` until the server echoes or answers it; when the
 * connection closes, it moves to `lost` and is given back once there is a screen. Records and
 * waiting texts outlive the views, so Init can rebuild the screen from them.
 */
#include "ModulechatroomEntry.h"

#include "app/ModuleName.h"
#include "app/Notice.h"
#include "module/chatRoom/ui/HelpDocManager.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "services/Stream.h"

namespace game {

namespace {

// Takes one signed byte out of the package id: 0x03020000 gives 3 for a shift of 24 and 2 for a
// shift of 16.
int vipLevelIn(const StreamEvent& event, int shift) { return static_cast<std::int8_t>(event.packageID >> shift); }

ChatMessage publicMessage(int type, const StreamEvent& event)
{
    const auto& data = event.data;
    return { type, data["msg"].toText(), data["name"].toText(), data["uid"].toText(), event.timestamp };
}

int socketCodeOf(int type)
{
    return type == MSGTYPE_PERSON ? Stream::PACKAGECODE_PERSON
        : type == MSGTYPE_GROUP   ? Stream::PACKAGECODE_GROUP
                                  : Stream::PACKAGECODE_WORLD;
}

}

// --- Start and end

void ModulechatroomEntry::InitStream(const std::string& uid)
{
    userID = uid;
    // Keeps the lines that are already recorded, and restores the slots after a full release.
    // Without slots AppendRecord drops what it receives.
    msgRecord.resize(MSGTYPENUM);
}

int ModulechatroomEntry::Init(const Ref<Sprite>& container, const Parameters& paramater)
{
    // Checked before anything is touched, so a refused call leaves a running screen as it is.
    if (!container || paramater.uid.empty() || !paramater.groupID)
        return 0;
    // Removes the views and the page listener of an earlier Init, which would otherwise stay
    // beside the new ones.
    ReleaseUI();
    InitStream(paramater.uid);
    userGroupID = *paramater.groupID;
    this->container = container.get();
    InitUI(paramater);
    CheckRefresh(true);
    // Needs the new input field and view, and hands over texts that were lost while the screen was
    // closed.
    giveBack();
    return 1;
}

void ModulechatroomEntry::InitUI(const Parameters& paramater)
{
    const auto page = container.lock();
    page->onTap.add(handler(this, &ModulechatroomEntry::closePopUps));

    view = make<ChatRecordView>(paramater.recordConfig, paramater.recordFormat);
    view->onLink.add(handler(this, &ModulechatroomEntry::UIOnClickText));
    page->add(view);
    recordType = MSGTYPE_ALL;

    input = make<ChatInputLine>(paramater.input);
    input->onSend.add(handler(this, &ModulechatroomEntry::OnClickSend));
    input->channels->onTap.add(handler(this, &ModulechatroomEntry::UIOnSelectInput));
    // Added after the record view, so that the opened channel list and face picker lie above the
    // lines.
    page->add(input);
    inputType = MSGTYPE_WORLD;
    rules = {};
}

int ModulechatroomEntry::ReleaseUI(int full)
{
    // The page is held weakly and may be gone already; then there is no listener left to remove.
    if (const auto page = container.lock())
        page->onTap.remove(handler(this, &ModulechatroomEntry::closePopUps));
    if (isRunning()) {
        input->removeFromParent();
        view->release();
        view->removeFromParent();
    }
    container = {};
    input = nullptr;
    view = nullptr;
    if (full)
        msgRecord.clear();
    return full ? 1 : 0;
}

int ModulechatroomEntry::Quit()
{
    // Read first, since ReleaseUI drops the views.
    const bool wasRunning = isRunning();
    ReleaseUI();
    return wasRunning;
}

void ModulechatroomEntry::closePopUps()
{
    // Needs no check for a running screen: it listens to the page only from InitUI to ReleaseUI.
    input->channels->HideSelect();
    input->HideFaceback();
}

void ModulechatroomEntry::HideFaceback()
{
    if (isRunning())
        input->HideFaceback();
}

// --- Receiving

void ModulechatroomEntry::OnRecieve(const StreamEvent& event)
{
    using Receiver = void (ModulechatroomEntry::*)(const StreamEvent&);
    // An event whose type is not in this table is ignored.
    constexpr std::pair<std::string_view, Receiver> funList[] = {
        { StreamEvent::WORLDCHANNEL, &ModulechatroomEntry::ReceiveWorldMsg },
        { StreamEvent::GROUPCHANNEL, &ModulechatroomEntry::ReceiveGroupMsg },
        { StreamEvent::PERSONCHANNEL, &ModulechatroomEntry::ReceivePersonMsg },
        { StreamEvent::PERSONRESPONSE, &ModulechatroomEntry::PersonMsgR },
        { StreamEvent::CONNECTCLOSE, &ModulechatroomEntry::ConnectCloseFun },
    };
    for (const auto& [type, receive] : funList)
        if (type == event.type)
            (this->*receive)(event);
}

void ModulechatroomEntry::ReceiveWorldMsg(const StreamEvent& event)
{
    auto message = publicMessage(MSGTYPE_WORLD, event);
    message.mLevel = vipLevelIn(event, 24);
    AppendRecord(message);
}

void ModulechatroomEntry::ReceiveGroupMsg(const StreamEvent& event)
{
    AppendRecord(publicMessage(MSGTYPE_GROUP, event));
}

void ModulechatroomEntry::ReceivePersonMsg(const StreamEvent& event)
{
    const auto& data = event.data;
    AppendRecord({ .type = MSGTYPE_PERSON,
        .msg = data["msg"].toText(),
        .name = data["sname"].toText(),
        .id = data["suid"].toText(),
        .time = event.timestamp,
        .mLevel = vipLevelIn(event, 24),
        .uname = data["tname"].toText(),
        .uid = data["tuid"].toText(),
        .oLevel = vipLevelIn(event, 16) });
}

void ModulechatroomEntry::PersonMsgR(const StreamEvent& event)
{
    constexpr int isOffline = 6;
    // Private messages are settled by this answer and not by an echo. Nothing in it is used to
    // tell them apart, so the oldest one waiting is taken as the one answered.
    const auto whisper = std::ranges::find(unanswered, MSGTYPE_PERSON, &Sent::type);
    if (whisper != unanswered.end())
        unanswered.erase(whisper);
    if (event.data == isOffline)
        AppendText(LanguageInfo::text("targetoffline"));
}

void ModulechatroomEntry::ConnectCloseFun(const StreamEvent&)
{
    // Appended, so that texts lost earlier are given back first. With the screen closed they wait
    // for the next Init.
    lost.insert(lost.end(), unanswered.begin(), unanswered.end());
    unanswered.clear();
    giveBack();
}

int ModulechatroomEntry::AppendRecord(const ChatMessage& message)
{
    if (message.id == userID && message.type != MSGTYPE_PERSON) { // the server has read this line and those before it
        // The echo is compared with the filtered and escaped text that was sent, not with what was
        // typed. If A, B and C are waiting, the echo of B removes A and B.
        const auto line = std::ranges::find(unanswered, message.msg, &Sent::outgoing);
        unanswered.erase(unanswered.begin(), line == unanswered.end() ? line : line + 1);
    }
    const auto line = ChatText::lineOf(message, userID);
    if (line.empty() || msgRecord.empty())
        return 0;
    // Stored before CheckRefresh, which may rebuild the view from the records and would otherwise
    // lose the new line.
    store(message.type, line);
    if (isShownAtOnce(message)) {
        view->AppendTextFlow(line);
        CheckRefresh();
        return 1;
    }
    // CheckRefresh trims in the branch above; here nothing else would keep the records from
    // growing while the chat is closed.
    trimRecords();
    if (!isRunning())
        announceUnseenLine(message, line);
    return 1;
}

bool ModulechatroomEntry::isShownAtOnce(const ChatMessage& message) const
{
    // Lines from the player, and private ones to the player, are shown whichever channel is being
    // viewed.
    const bool isOwn = message.id == userID || (message.type == MSGTYPE_PERSON && message.uid == userID);
    return isRunning() && (recordType == MSGTYPE_ALL || recordType == message.type || isOwn);
}

void ModulechatroomEntry::announceUnseenLine(const ChatMessage& message, const std::string& line)
{
    ChatroomEvent news(ChatroomEvent::SENDMESSAGE, line);
    news.time = message.time;
    dispatchEvent(news);
    if (message.type == MSGTYPE_PERSON)
        Notice::getInstance().SetNotice(ModuleName::mainuibtn, newpersonmsg);
}

int ModulechatroomEntry::AppendText(const std::string& markup)
{
    // Unlike received messages, these texts are dropped while the screen is closed, not recorded
    // for later.
    if (markup.empty() || !isRunning())
        return 0;
    view->AppendTextFlow(markup);
    store(MSGTYPE_GAME, markup);
    CheckRefresh();
    return 1;
}

void ModulechatroomEntry::appendHelp(const std::string& id)
{
    AppendText(HelpDocManager::getInstance().getHelpString(id));
    AppendText(" ");
}

// --- The records and their view

void ModulechatroomEntry::store(int type, const std::string& line)
{
    // Each line is kept twice, so that one channel can be shown, trimmed or cleared without
    // searching the common record.
    msgRecord[MSGTYPE_ALL].push_back(line);
    msgRecord[type].push_back(line);
}

bool ModulechatroomEntry::trimRecords()
{
    bool isViewOld = false;
    for (int type = 0; type < MSGTYPENUM; ++type) {
        auto& kept = msgRecord[type];
        if (kept.size() <= MSGRECORDMAX)
            continue;
        kept.erase(kept.begin(), kept.end() - MSGRECORDMAX / 2);
        isViewOld = isViewOld || type <= recordType;
    }
    return isViewOld;
}

void ModulechatroomEntry::CheckRefresh(bool force)
{
    const bool isViewOld = trimRecords();
    // The view must exist here, which the callers make sure of. While a finger holds the text,
    // trimmed lines stay visible until a later rebuild.
    if (force || (isViewOld && !view->isHeld())) { // else the lines would change under the finger
        view->ClearTextFlow();
        for (const auto& line : msgRecord[recordType])
            view->AppendTextFlow(line);
    }
    view->SetScrollRect();
}

int ModulechatroomEntry::SelectChannel(int type)
{
    if (type < 0 || type >= MSGTYPENUM || !isRunning())
        return 0;
    // The world tab shows the lines of all channels together.
    recordType = type == MSGTYPE_WORLD ? MSGTYPE_ALL : type;
    CheckRefresh(true);
    return 1;
}

void ModulechatroomEntry::ClearScreen()
{
    if (!isRunning())
        return;
    // Clears only the record being viewed: a line removed from one channel remains in the common
    // record, and the other way round.
    msgRecord[recordType].clear();
    CheckRefresh(true);
}

/** Unlike the links in a message box, these never run an act. */
void ModulechatroomEntry::UIOnClickText(const std::string& link)
{
    // "helpdocid|1_0" gives the key "helpdocid" and the value "1_0". Without a bar the whole link
    // is the key; the limits keep substr from starting past the end, and the value is empty.
    const auto bar = std::min(link.find('|'), link.size());
    const auto key = link.substr(0, bar), value = link.substr(std::min(bar + 1, link.size()));
    if (key.empty())
        return;
    if (key == HelpDocManager::helpFlagString)
        followHelpLink(value);
    else if (key == HelpDocManager::getInstance().topGroup["flag"].toText())
        dispatchEvent(ChatroomEvent(ChatroomEvent::LINKCLICK, key));
    else if (key != userID)
        pickPlayer(key, value);
}

void ModulechatroomEntry::followHelpLink(const std::string& id)
{
    const auto entry = HelpDocManager::getInstance().getHelpObj(id);
    if (!entry)
        return;
    // These two targets are left to the listeners of LINKCLICK. Any other entry opens its own menu
    // in the record.
    if (const auto link = entry["link"].toText(); link == "vip" || link == "shop")
        dispatchEvent(ChatroomEvent(ChatroomEvent::LINKCLICK, link));
    else
        appendHelp(id);
}

void ModulechatroomEntry::pickPlayer(const std::string& uid, const std::string& name)
{
    // Remembered in every channel, though the input changes to the new partner only if it is
    // already private.
    talkTargetID = uid;
    if (inputType == MSGTYPE_PERSON) // the selector must show who gets the next message
        ChangeToPersonTalk(uid, name);
    ChatroomEvent pick(ChatroomEvent::CLICKONE);
    pick.uid = uid;
    pick.nickName = name;
    dispatchEvent(pick);
}

// --- Sending

void ModulechatroomEntry::SetInputType(int type)
{
    // A private talk needs a partner as well, so it can be entered only through
    // ChangeToPersonTalk.
    if (type == MSGTYPE_PERSON || !isRunning())
        return;
    inputType = type;
    input->channels->SetSpeakChannel(type);
}

void ModulechatroomEntry::ChangeToPersonTalk(const std::string& uid, const std::string& name)
{
    if (!isRunning())
        return;
    talkTargetID = uid;
    inputType = MSGTYPE_PERSON;
    input->channels->SetPersonName(name);
}

int ModulechatroomEntry::SendMessage(int cut, const std::string& text)
{
    if (inputType == MSGTYPE_BLACKLIST || !isRunning())
        return 0;
    auto message = text.empty() ? input->field->text() : text;
    // A cut of -1 means the whole text; other negative values count as 0.
    if (cut != -1)
        message = ChatText::firstUnits(message, std::max(cut, 0));

    const bool isPrivate = inputType == MSGTYPE_PERSON;
    if (ChatText::RemoveBlank(message).empty())
        return refuse("", "chatroomEmptyMessage");
    if (isPrivate && talkTargetID.empty())
        return refuse(message, "chatroomNoPartner");
    if (inputType == MSGTYPE_GROUP && userGroupID == -1)
        return refuse(message, "");
    if (rules.isTooSoon(inputType))
        return refuse(message, "speakTimeOut");
    // This refusal leaves the field as it is, while those for a missing partner or for speaking
    // too soon put the checked, perhaps shortened, message into it.
    if (rules.IsRepeatSpeak(message))
        return refuse(input->field->text(), "canotRepeat");
    return SendMessageText(message, inputType, isPrivate ? talkTargetID : "");
}

int ModulechatroomEntry::refuse(const std::string& message, const char* reasonKey)
{
    // The field must exist, so this may be called only while the screen is open.
    input->field->setText(message);
    AppendText(LanguageInfo::text(reasonKey));
    return 0;
}

int ModulechatroomEntry::SendMessageText(const std::string& text, int type, const std::string& target)
{
    // The filter sees the text as typed; after the escaping it would have to match words with
    // escapes in them.
    const auto outgoing = ChatText::TranslateHTMLToText(filter.StringFilter(text));
    if (!Stream::getInstance().SocketMessage(outgoing, socketCodeOf(type), target)) {
        AppendText(LanguageInfo::text("chatroomNotConnected"));
        return 0;
    }
    // Reached only when the stream took the message, so a failed attempt does not count as a
    // repetition and its text stays in the field.
    rules.remember(text);
    // Keeps both forms: `text` to give back to the player, `outgoing` to recognise the echo.
    unanswered.push_back({ text, type, target, outgoing });
    if (isRunning())
        input->field->setText("");
    return 1;
}

void ModulechatroomEntry::giveBack()
{
    if (!isRunning() || lost.empty())
        return;
    rules = {}; // the player may say them again
    // The list is emptied before the loop. If "hi" and "yo" to the world are lost while the field
    // is empty and set to the world, "hi" returns to the field; the field is then taken, so "yo"
    // is shown as a line in the record.
    for (const auto& [text, type, target, outgoing] : std::exchange(lost, {})) {
        const bool isSameTalk = type == inputType && (target.empty() || target == talkTargetID);
        if (isSameTalk && input->field->text().empty())
            refuse(text, "chatroomNotConnected");
        else
            AppendText(LanguageInfo::text("chatroomNotConnected") + "："
                + ChatText::TranslateTextToIcon(ChatText::TranslateHTMLToText(text)));
    }
}

}
