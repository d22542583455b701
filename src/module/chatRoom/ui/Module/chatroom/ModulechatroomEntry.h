#pragma once

#include "ChatInputLine.h"
#include "ChatRecordView.h"
#include "ChatText.h"
#include "ChatroomEvent.h"
#include "SpeakRules.h"
#include "services/StreamEvent.h"

namespace game {

/**
 * The chat engine. It records what the chat server sends for as long as the login lasts; while the chat is open it also
 * shows one record and sends what the player types. It tells its owner `ChatroomEvent`s. Operations give 1 for done and
 * 0 for refused.
 */
class ModulechatroomEntry final : public EventDispatcher {
public:
    struct Parameters {
        std::string uid = {};
        std::optional<int> groupID = {}; // -1 without a guild
        Rectangle recordConfig = {};
        TextFormat recordFormat = {};
        ChatInputLine::Setup input = {};
    };
    static constexpr int MSGTYPENUM = 5;
    static constexpr std::size_t MSGRECORDMAX = 100; // a record with more lines keeps half as many

    /** Begins to record for this player, without showing anything. */
    void InitStream(const std::string& uid);
    /** Builds the record and the input line in the container. */
    int Init(const Ref<Sprite>& container, const Parameters& paramater);
    /** Takes them away. A full release also drops the records, and gives 1. */
    int ReleaseUI(int full = 0);
    int Quit();

    void OnRecieve(const StreamEvent& event);
    int AppendRecord(const ChatMessage& message);
    /** A text of the game itself. It is lost while the chat is closed. */
    int AppendText(const std::string& markup);
    /** The menu of a help entry, or the top one, and an empty line. */
    void appendHelp(const std::string& id = "");
    int SelectChannel(int type);
    void ClearScreen();
    const std::vector<std::string>& lines(int type) const { return msgRecord.at(type); }

    void SetFilterKeys(const std::string& words) { filter.SetFilterKeys(words); }
    /** The private channel is chosen only by `ChangeToPersonTalk`. */
    void SetInputType(int type);
    void ChangeToPersonTalk(const std::string& uid, const std::string& name);
    /** Sends the text, or else that of the field, when the rules allow it. */
    int SendMessage(int cut = -1, const std::string& text = "");
    int SendMessageText(const std::string& text, int type = MSGTYPE_GROUP, const std::string& target = "");
    void HideFaceback();

private:
    bool isRunning() const { return bool(view); }
    void InitUI(const Parameters& paramater);
    void closePopUps();

    void ReceiveWorldMsg(const StreamEvent& event);
    void ReceiveGroupMsg(const StreamEvent& event);
    void ReceivePersonMsg(const StreamEvent& event);
    void PersonMsgR(const StreamEvent& event);
    void store(int type, const std::string& line);
    bool isShownAtOnce(const ChatMessage& message) const;
    void tellOwner(const ChatMessage& message, const std::string& line);
    /** True when the shown record, or one before it, has lost lines. */
    bool trimRecords();
    void CheckRefresh(bool force = false);
    void UIOnClickText(const std::string& link);
    void followHelpLink(const std::string& id);
    void pickPlayer(const std::string& uid, const std::string& name);

    void OnClickSend() { SendMessage(); }
    void UIOnSelectInput() { SetInputType(MSGTYPE_WORLD + input->channels->GetNowSelect()); }
    /** Keeps the message in the field, and tells why. */
    int refuse(const std::string& message, const std::string& reason);

    std::string userID;
    int userGroupID = -1;
    std::vector<std::vector<std::string>> msgRecord; // by type; none before the start and after the full release
    int recordType = MSGTYPE_ALL; // what is shown
    int inputType = MSGTYPE_WORLD; // where the next message goes
    std::string talkTargetID;
    WordFilter filter;
    SpeakRules rules;

    // While the chat is open.
    Weak<Sprite> container;
    Ref<ChatRecordView> view;
    Ref<ChatInputLine> input;
};

}
