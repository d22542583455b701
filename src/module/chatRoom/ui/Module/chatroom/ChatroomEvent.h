#pragma once

#include "game.h"
#include "runtime/core/EventDispatcher.h"

#include <optional>

namespace game {

/** An event of the chat engine. */
struct ChatroomEvent final : Event {
    static constexpr auto CLICKONE = "clicksomeone"; // another player's name was tapped: uid, nickName
    static constexpr auto SENDMESSAGE = "sendMessage"; // a line arrived while the chat is closed: msg, time
    static constexpr auto LINKCLICK = "linkclick"; // a link was tapped: msg is its target
    // Not events: the kinds of confirmation for changes of the block list.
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
