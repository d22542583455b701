#pragma once

#include "Module/chatroom/ModulechatroomEntry.h"
#include "app/CUi.h"

namespace game {

/** The chat's screen. It owns the chat engine, which goes on recording while the screen is closed. */
class ChatRoom final : public CUi {
public:
    static ChatRoom& getInstance() { return single<ChatRoom>(); }

    void init() override;
    void release() override;

    /** Creates the chat engine if need be, and starts its recording. */
    void OnRecieve();
    /** Passes an event to the engine, unless its sender or receiver is blocked. */
    void OnRecieve(const StreamEvent& event);
    void SetFilterKeys(const std::string& words);
    /** Called at the end of a login. Also drops the recorded messages. */
    void ReleaseAll();

    /** Asks the player to confirm a change of the block list; `CmdChatroom` then makes it. */
    void ShowSureMessage(
        const std::string& text, const std::string& kind, const std::string& uid, const std::string& playerName) const;
    /** Shows the server's greeting, once for each number of consecutive login days. */
    void cookieFlush(const Value& greeting = {});

    Ref<ModulechatroomEntry> chatroomModule;

private:
    struct ClickArea {
        Rectangle place;
        Handler<> onTapped;
    };

    void drawPieces();
    void drawTabs();
    void markTab(const ChatTab& tab, const Rectangle& place);
    void onData(const Value& all);
    ModulechatroomEntry::Parameters engineParameters() const;
    /** Requests the login greeting if it is due. */
    void continueslyLoad();
    /** The number of consecutive login days; empty if its greeting was already shown. */
    std::optional<int> ungreetedDays() const;

    void onPageTap(TouchEvent& tap);
    void close();
    void changeChanel(const ChatTab& tab, const Rectangle& place);
    void clearScreen() { chatroomModule->ClearScreen(); }
    void helpbut() { chatroomModule->appendHelp(); }
    void connectGM();
    void groupbtn();

    void onPersonTalk(const NoticeEvent& notice);
    void onName(ChatroomEvent& event);
    void onLink(ChatroomEvent& event);
    void onUnseenLine(ChatroomEvent& event);

    OnlyOne<ChatRoom> onlyOne { "CUi Singleton already constructed!" };
    Ref<TapCanvas> page;
    Ref<TapCanvas> selectedTab;
    std::vector<ClickArea> clickAreas; // tested by position, because the record view covers some of them
    int selectedChannel = MSGTYPE_WORLD;
};

}
