#pragma once

#include "game.h"
#include "runtime/core/Event.h"

namespace game {

/** What the chat server has sent, or that its connection has ended. */
struct StreamEvent final : Event {
    // The types and their data. The fields' names are in the table in Stream.cpp.
    static constexpr const char* WORLDCHANNEL = "worldchannel"; // uid, name, msg
    static constexpr const char* GROUPCHANNEL = "groupchannel"; // the same
    static constexpr const char* PERSONCHANNEL = "personchannel"; // suid, sname, tuid, tname, msg
    static constexpr const char* WORLDCHANNELCMD = "worldchannelcmd";
    static constexpr const char* GROUPCHANNELCMD = "groupchannelcmd";
    static constexpr const char* PERSONCHANNELCMD = "personchannelcmd";
    static constexpr const char* WORLDRESPONSE = "worldresponse"; // a number, as all responses
    static constexpr const char* GROUPRESPONSE = "groupresponse";
    static constexpr const char* PERSONRESPONSE = "personresponse"; // 6 when the addressee is offline
    static constexpr const char* CALLRESPONSE1 = "callresponse";
    static constexpr const char* LOGINRESPONSE = "loginresponse"; // 0 when the server has let the player in
    static constexpr const char* CONNECTCLOSE = "connectclose"; // nothing
    static constexpr const char* RELOGIN = "relogin"; // a number
    static constexpr const char* MAP_MOVE = "move"; // playerID and more, as all that follow
    static constexpr const char* MAP_ADDPLAER = "addplayer";
    static constexpr const char* MAP_DELPLAYER = "delplayer";
    static constexpr const char* MAP_BODYCHANGE = "bodychange";
    static constexpr const char* MAP_LEVELCHANGE = "levelchange";
    static constexpr const char* MAP_PLAYACTION = "playaction";
    static constexpr const char* MAP_SPEEDCHANGE = "speedchange";
    static constexpr const char* ENTER_GROUP = "entergroup";
    static constexpr const char* LEAVE_GROUP = "leavegroup";

    explicit StreamEvent(
        const std::string& type, double time = 0, int packageID = 0, int code = 0, const Value& data = {})
        : Event(type, data)
        , timestamp(time)
        , packageID(packageID)
        , code(code)
    {
    }

    const double timestamp; // milliseconds since 1970
    const int packageID; // of a chat message, with the VIP levels of both sides in its upper bytes
    const int code;
};

}
