#pragma once

#include "game.h"
#include "runtime/core/EventDispatcher.h"

#include <optional>

namespace game {

/** What the chat engine tells its owner. */
struct ChatroomEvent final : Event {
    static constexpr auto CLICKONE = "clicksomeone"; // another player's name was tapped: uid, nickName
    static constexpr auto SENDMESSAGE = "sendMessage"; // a line has come while the chat is closed: msg, time
    static constexpr auto LINKCLICK = "linkclick"; // msg tells where the link leads
    // No events, but the kinds of questions about the block list.
    static constexpr auto ADDBLACKLIST = "addBlack";
    static constexpr auto REMOVEONEBLACK = "removeblacklist";
    static constexpr auto REMOVEALLBLACK = "removeALLblacklist";

    explicit ChatroomEvent(const std::string& type, const std::string& msg = "")
        : Event(type)
        , msg(msg)
    {
    }

    std::string uid;
    std::string nickName;
    std::string msg;
    std::optional<double> time; // milliseconds since 1970
};

}
