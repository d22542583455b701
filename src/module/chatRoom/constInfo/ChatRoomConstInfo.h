#pragma once

#include "app/LanguageInfo.h"

namespace game {

// The types of messages. Each but the last has its own record (list of lines).
constexpr int MSGTYPE_ALL = 0;
constexpr int MSGTYPE_GAME = 1; // the game's own texts
constexpr int MSGTYPE_WORLD = 2;
constexpr int MSGTYPE_GROUP = 3;
constexpr int MSGTYPE_PERSON = 4;
constexpr int MSGTYPE_BLACKLIST = 5;

struct ChatTab {
    std::string name;
    int type;
    bool isSpeakChannel;
};

namespace ChatRoomConstInfo {

/** The channels for speaking must be in the order of their types. */
inline std::vector<ChatTab> selectTabNameArr()
{
    return { { LanguageInfo::text("chatroomType_WORLD"), MSGTYPE_WORLD, true },
        { LanguageInfo::text("chatroomPerson"), MSGTYPE_PERSON, false },
        { LanguageInfo::text("chatroomBanghui"), MSGTYPE_GROUP, true } };
}

}

}
