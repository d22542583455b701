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

    /** Makes sure that the chat listens. */
    void OnRecieve();
    /** What comes from a blocked player, or goes to one, is dropped. */
    void OnRecieve(const StreamEvent& event);
    void SetFilterKeys(const std::string& words);
    /** At the end of a login: the records go too. */
    void ReleaseAll();

    /** Asks about the block list; the chat's command does what the player confirms. */
    void ShowSureMessage(
        const std::string& text, const std::string& kind, const std::string& uid, const std::string& playerName) const;
    /** Shows the server's greeting, once for each count of days with a login. */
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
    void continueslyLoad();
    /** Nothing when the greeting for this count of days was shown. */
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
    std::vector<ClickArea> clickAreas; // they also take the taps on the record, which lies above some
    int selectedChannel = MSGTYPE_WORLD;
};

}
