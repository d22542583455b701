#pragma once

#include "module/pending.h"

namespace game {

class ChatRoom final : public PendingScreen {
public:
    static ChatRoom& getInstance() { return single<ChatRoom>(); }
    /** Without an event, only makes sure that the chat listens. */
    void OnRecieve();
    void SetFilterKeys(const std::string& words);
    void ReleaseAll();
};

}
