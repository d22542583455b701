#pragma once

#include "ChatInputLine.h"
#include "ChatRecordView.h"
#include "ChatroomEvent.h"
#include "module/chatRoom/rules/ChatText.h"
#include "module/chatRoom/rules/SpeakRules.h"
#include "services/StreamEvent.h"

namespace game {

/**
 * The chat engine. It records the chat server's messages during the whole login. While the chat is open it also shows
 * one record and sends what the player types. It dispatches `ChatroomEvent`s. Methods that return an int return 1 for
 * success and 0 for a refusal.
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
    static constexpr std::size_t MSGRECORDMAX = 100; // a longer record is cut to the newest half of this

    /** Starts recording for this player, without a view. */
    void InitStream(const std::string& uid);
    /** Builds the record view and the input line in the container. */
    int Init(const Ref<Sprite>& container, const Parameters& paramater);
    /** Removes the view and the input line. With `full` it also drops the records and returns 1. */
    int ReleaseUI(int full = 0);
    int Quit();

    void OnRecieve(const StreamEvent& event);
    int AppendRecord(const ChatMessage& message);
    /** Appends a text of the game itself. Ignored while the chat is closed. */
    int AppendText(const std::string& markup);
    /** Appends the menu of a help entry (the top menu without an id) and an empty line. */
    void appendHelp(const std::string& id = "");
    int SelectChannel(int type);
    void ClearScreen();
    const std::vector<std::string>& lines(int type) const { return msgRecord.at(type); }

    void SetFilterKeys(const std::string& words) { filter.SetFilterKeys(words); }
    /** Ignores the private channel, which only `ChangeToPersonTalk` selects. */
    void SetInputType(int type);
    void ChangeToPersonTalk(const std::string& uid, const std::string& name);
    /**
     * Sends `text`, or the field's text if it is empty, when `SpeakRules` allow it. `cut` is the maximum length; -1 for
     * none.
     */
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
    void ConnectCloseFun(const StreamEvent& event);
    void store(int type, const std::string& line);
    bool isShownAtOnce(const ChatMessage& message) const;
    void announceUnseenLine(const ChatMessage& message, const std::string& line);
    /** Cuts the records that are too long. True if one of them is the shown record or has a lower type. */
    bool trimRecords();
    void CheckRefresh(bool force = false);
    void UIOnClickText(const std::string& link);
    void followHelpLink(const std::string& id);
    void pickPlayer(const std::string& uid, const std::string& name);

    void OnClickSend() { SendMessage(); }
    void UIOnSelectInput() { SetInputType(MSGTYPE_WORLD + input->channels->GetNowSelect()); }
    /** Puts the message back into the field, shows the reason and returns 0. */
    int refuse(const std::string& message, const char* reasonKey);
    /**
     * Puts a lost message back into the field. It is only shown if the field is in use, or if the player now speaks to
     * others, who may not be meant to read it.
     */
    void giveBack();

    std::string userID;
    int userGroupID = -1;
    std::vector<std::vector<std::string>> msgRecord; // by type; empty before `InitStream` and after a full release
    int recordType = MSGTYPE_ALL; // the record that is shown
    int inputType = MSGTYPE_WORLD; // the channel of the next message
    std::string talkTargetID;
    WordFilter filter;
    SpeakRules rules;

    struct Sent {
        std::string text;
        int type;
        std::string target; // of a private message
        std::string outgoing; // the text as the server got it
    };
    std::vector<Sent> unanswered; // until the server sends them back, or the result of a private one
    std::vector<Sent> lost; // with their connection; kept while the chat is closed

    // Set only while the chat is open.
    Weak<Sprite> container;
    Ref<ChatRecordView> view;
    Ref<ChatInputLine> input;
};

}
