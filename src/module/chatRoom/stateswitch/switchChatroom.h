#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

/** The parameters with which the chat opens next. */
class switchChatroom final : public Object {
public:
    static switchChatroom& getInstance() { return single<switchChatroom>(); }
    std::string UID;
    bool fir = false; // the chat was opened from the menu, so it may show the login greeting
};

}
