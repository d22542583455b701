#pragma once

#include "game.h"
#include "runtime/App.h"
#include "runtime/EventDispatcher.h"

namespace game {

/** The connection to the chat server. */
class Stream final : public EventDispatcher {
public:
    static Stream& getInstance() { return single<Stream>(); }

    static constexpr auto LOGINRESPONSE = "loginresponse"; // its data is 0 when the server has let the player in

    /** Takes { uid, name, groupID, configURL, vipLevel }, connects and logs in. */
    void Init(const Value& account);
    void Release();
    int SetUserVip(int level);

private:
    OnlyOne<Stream> onlyOne { "已经有一个实例被初始化了！" };
};

}
